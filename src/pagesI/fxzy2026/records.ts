/** A home at a special price. */
export const offer = { url: '', thumb: '', loudong: '', hname: '', sale_price: '', original_price: '', remark: '', phone: '' }
