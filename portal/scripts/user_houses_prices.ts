/*
 * Gathers the handlers of the price pages, for reading, paying, telling of a price and uploading a
 * photo, under the names that requests use.
 */
import { done, refused, script } from '../script'
import { pay_assets, pay_jifen } from '../shared/contractPrice'
import { list_base, list_data, look_specialprice, recomend_house } from './user_houses_prices/deals'
import { index } from './user_houses_prices/projects'
import { pub_add, pub_index } from './user_houses_prices/publish'

/**
 * Five visit actions share this; it answers with success and records nothing.
 */
const visit = () => done()

export default script({
  read: {
    index, list_base, list_data, recomend_house, pub_index,
    index_add_visit: visit, list_add_visit: visit, pay_add_visit: visit, wliao_add_visit: visit, insert_add_visit: visit,
  },
  write: { look_specialprice, pay_jifen, pay_assets, pub_add },
  upload: {
    // A request without a file gets the same refusal as one with another type, because the
    // optional chain then yields undefined.
    uploadImg: ({ file }) => file?.type.startsWith('image/') ? done('上传成功', { type: 'img', id: 1, url: file.url }) : refused('只支持上传图片'),
  },
})
