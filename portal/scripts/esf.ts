/*
 * Gathers the handlers for existing homes into one script, sorted by whether they read, write or
 * upload. It holds no logic of its own: a request reaches the function whose name stands in the
 * matching group.
 */
import * as agents from './esf/agents'
import * as batch from './esf/batch'
import * as comparison from './esf/comparison'
import * as estate from './esf/estate'
import * as estates from './esf/estates'
import * as films from './esf/films'
import * as form from './esf/form'
import * as lists from './esf/lists'
import * as orders from './esf/orders'
import * as publish from './esf/publish'
import * as ranking from './esf/ranking'
import * as record from './esf/record'
import { cancelOrderRefresh, orderRefersh_new, orderRefreshList, patchOrderRefresh_new } from './esf/refreshes'
import * as save from './esf/save'
import * as talk from './esf/talk'
import { addDesc, delDesc, descInfo, descList, editDesc, userDesc } from './esf/templates'
import { cancelTop, setHouseTop, topBase, topList } from './esf/tops'
import * as uploads from './esf/uploads'
import * as valuation from './esf/valuation'
import * as value from './esf/value'
import { script } from '../script'

/**
 * Spreading a module makes each of its exports a handler, so a helper exported from one of them
 * would become one too. Refreshes, templates and tops are listed by name because their functions
 * belong partly to reading and partly to writing. Where two spread modules export the same name,
 * the later one wins.
 */
export default script({
  read: {
    ...agents,
    ...comparison,
    ...estate,
    ...estates,
    ...films,
    ...form,
    ...lists,
    ...ranking,
    ...record,
    ...talk,
    ...valuation,
    descInfo,
    descList,
    orderRefersh_new,
    orderRefreshList,
    topBase,
    topList,
    userDesc,
  },
  write: {
    ...batch,
    ...orders,
    ...publish,
    ...save,
    ...value,
    addDesc,
    cancelOrderRefresh,
    cancelTop,
    delDesc,
    editDesc,
    patchOrderRefresh_new,
    setHouseTop,
  },
  upload: { ...uploads },
})
