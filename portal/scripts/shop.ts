/*
 * Maps the request names about shops to their handlers. The factories run once, when the module
 * loads, and are given the kind as a number: 0 for cs, 1 for cz and 2 for zr. detail, editBase and
 * edit compare that number with the kind of the stored shop, so a wrong one here makes them
 * refuse.
 */
import { done, script } from '../script'
import { patchDel, patchRefresh, patchShow, patchUnder } from './esf/batch'
import { delEsfImg, delVideo, delVrImg } from './esf/save'
import { uploadImg, uploadVideo } from './esf/uploads'
import { my_shop, refreshShop, statusShop } from './shop/desk'
import { detail, orderLook, reportHouse } from './shop/detail'
import { edit, editBase, pubBase, publish } from './shop/form'
import { base, list } from './shop/list'
import { saveWanted, wantedBase } from './shop/wanted'

/**
 * Both wanted forms share wantedBase, and the word given to saveWanted tells them apart on saving.
 */
export default script({
  read: {
    cs_base: base(0), cz_base: base(1), zr_base: base(2),
    cs_list: list(0), cz_list: list(1), zr_list: list(2),
    cs_detail: detail(0), cz_detail: detail(1), zr_detail: detail(2),
    pub_cs_base: pubBase(0), pub_cz_base: pubBase(1), pub_zr_base: pubBase(2),
    edit_cs_base: editBase(0), edit_cz_base: editBase(1), edit_zr_base: editBase(2),
    pub_qiuzu: wantedBase, pub_qiugou: wantedBase,
    my_shop,
  },
  write: {
    orderLook, reportHouse, call: () => done(),
    cs_pub: publish(0), cz_pub: publish(1), zr_pub: publish(2),
    cs_edit: edit(0), cz_edit: edit(1), zr_edit: edit(2),
    delImg: delEsfImg, delVrImg, delVideo,
    statusShop, refreshShop, patchShow, patchUnder, patchRefresh, patchDel,
    saveQiuzu: saveWanted('求租'), saveQiugou: saveWanted('求购'),
  },
  upload: { uploadImg, uploadVideo },
})
