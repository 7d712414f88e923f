/** An offer of a project between rows about something else; `mark` is what a claim names. */
export const projectOffer = { name: '', title: '', desc1: '', desc2: '', btn: '', mark: '' }
