/*
 * Joins the actions for homes to rent; spreading form and save turns each function they export
 * into an action here.
 */
import { detail } from './cz/detail'
import * as form from './cz/form'
import { list } from './cz/list'
import * as save from './cz/save'
import { uploadVideo } from './esf/uploads'
import { script } from '../script'

export default script({
  read: {
    ...form,
    list,
    detail,
  },
  write: {
    ...save,
  },
  upload: { uploadVideo },
})
