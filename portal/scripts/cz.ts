import * as form from './cz/form'
import * as save from './cz/save'
import { uploadVideo } from './esf/uploads'
import { script } from '../script'

export default script({
  read: {
    ...form,
  },
  write: {
    ...save,
  },
  upload: { uploadVideo },
})
