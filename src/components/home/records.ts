import { menuItem } from '@/components/rows/records'

/** What stands beside the search words in a home's header, and the words that others look for. */
export const homeSearch = {
  searchLeftEntry: menuItem,
  mapEntry: menuItem,
  searchRightEntry: menuItem,
  hotSearchKeys: [{ text: '', img: '', url: '' }],
}

/** Homes that must be sold soon. */
export const urgentSales = {
  usedHouseTit: '',
  usedHouseIco: '',
  usedHouseMore: '',
  usedHouseHot: [
    {
      url: '',
      thumb: '',
      cell: '',
      tags: '',
      label: '',
      title: '',
      unitstext: '',
      area: '',
      price: '',
      aver_price: '',
      desc: { icon: '', text: '', last: '' },
    },
  ],
}
