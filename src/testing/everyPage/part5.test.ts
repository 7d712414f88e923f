/*
 * Tries the routes whose index leaves 5 when divided by 6.
 */
import { tryPages } from './tryPages'

tryPages(5)
