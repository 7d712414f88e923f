/** A way on, as the portal names it. */
export const namedLink = { name: '', desc: '', url: '' }

/** A project whose shared areas are known, and ways on from it. */
export const surveyedProject = {
  pagetitle: '',
  house: { hname: '', thumb: '', url: '' },
  attentiontotal: '',
  button0: { name: '' },
  button1: namedLink,
  button2: namedLink,
  share: shareData,
}
