export const CHILDREN = '/61.php'
export const FILMS = '/svideo811.php'

/** A project with films in the contest. */
export const svideoHouseItem = { url: '', thumb: '', hname: '', totalsupport: 0, vcount: 0 }
