/*
 * Takes every sixth built route, starting from index 3.
 */
import { tryPages } from './tryPages'

tryPages(3)
