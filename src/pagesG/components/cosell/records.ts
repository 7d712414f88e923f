import { exclusiveItem } from '@/components/rows/records'

/** A home that two agents may sell together, with each one's share of the commission in percent. */
export const coSellingItem = { ...exclusiveItem, howner_expenses: 0, worker_expenses: 0 }

/** An agent on one side of such a sale. */
export const partner = { url: '', headimg: '', rzimg: '', username: '', company_name: '', phone: '' }
