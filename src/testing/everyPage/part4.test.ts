/*
 * Covers indexes 4, 10, 16 and so on of the built routes.
 */
import { tryPages } from './tryPages'

tryPages(4)
