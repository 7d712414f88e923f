/*
 * Joins the handlers for sales, rentals and the start page into one script.
 */
import { agent_manage } from './esf_manage/centre'
import * as rents from './esf_manage/rents'
import * as sales from './esf_manage/sales'
import { script } from '../script'

export default script({ read: { ...sales, ...rents, agent_manage } })
