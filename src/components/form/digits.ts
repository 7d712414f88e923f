/** The digits of what was typed, `most` of them; a number may be pasted with its blanks, and with the country's code. */
export const digitsOf = (text: string, most: number) => text.replace(/^\s*\+\s*86|\D/g, '').slice(0, most)
