/** The project that a game is about. */
export const gameEstate = { hid: 0, hname: '', url: '', thumb: '', address: '', haddress: '', lng: 0, lat: 0, phone: '', price: '', areas: '' }
