/*
 * Takes indexes 0, 6, 12 and so on, since 6 % 6 is 0.
 */
import { tryPages } from './tryPages'

tryPages(6)
