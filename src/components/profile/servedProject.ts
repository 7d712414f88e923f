/** The project that somebody works for. */
export const servedProject = alsoNamed(
  { hid: 0, hname: '', thumb: '', price: '', saleState: '', saleText: '', distText: '', phone: '', url: '' },
  { saleText: ['salestext'], distText: ['disttext'] },
)
