import { clockText, dateText } from '../format'

/** The local time without a blank, "2024-03-0508:09:07", as a part of names that must not repeat. */
export const getNowStr = () => dateText() + clockText()
