import { calculatorHead } from './records'

/** What the portal offers for a calculator's form, which stands there without it, too. */
export const useCalculator = <Offer extends object>(calculator: string, offer: Offer) =>
  useReply('/jsq.php', { ac: `${calculator}_home`, uid: undefined }, { ...calculatorHead, ...offer }, { busy: '...', auto: 'drawn' })
