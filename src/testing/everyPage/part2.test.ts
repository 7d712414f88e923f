/*
 * Tries the routes whose index leaves 2 when divided by 6.
 */
import { tryPages } from './tryPages'

tryPages(2)
