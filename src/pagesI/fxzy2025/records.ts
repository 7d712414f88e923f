/** A project's floor plan. */
export const plan = { url: '', thumb: '', hname: '', roofs: '', units: '', areas: '', price: '' }
