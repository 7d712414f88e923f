/*
 * Runs the shared page trials for routes at indexes 1, 7, 13 and so on.
 */
import { tryPages } from './tryPages'

tryPages(1)
