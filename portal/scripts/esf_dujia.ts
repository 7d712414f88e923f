/*
 * Joins five modules into one script; if two share the name of an action, the later spread wins.
 * Everything that `own` exports becomes a write, even a helper.
 */
import * as attentions from './esf_dujia/attentions'
import * as library from './esf_dujia/library'
import * as own from './esf_dujia/own'
import * as sharing from './esf_dujia/sharing'
import * as sheets from './esf_dujia/sheets'
import { script } from '../script'

export default script({
  read: { ...library.read, ...attentions.read, ...sharing.read, ...sheets.read },
  write: { ...library.write, ...attentions.write, ...own, ...sharing.write, ...sheets.write },
  upload: sharing.upload,
})
