import { estatePrices } from '@/pagesC/components/estate/records'

/** What a home is worth, and what others like it are offered for. Totals are in 万 yuan. */
export const valuation = {
  message: '',
  total_price: '',
  hname: '',
  units: '',
  aver_price: '',
  percent: asCame,
  priceChart: estatePrices,
  sameUnits: { aver_price: 0, min_total: '', max_total: '', url: '' },
  sameCompany: [{ company_name: '', percent: 0, aver_price: '' }],
  share: shareData,
}
