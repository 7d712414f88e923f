/*
 * Gathers the handlers for a user's own pages into three tables, for reading, writing and
 * uploading, and passes them to script. Nearly all come from the modules beside it, and the few
 * written inline only join or trim what others return. A name may stand in more than one table:
 * useroff reads the terms but closes the account when written, while saveSm is the same handler
 * with or without a picture.
 */
import { agentCompanies, certification, consultantForm, designerForm, saveAgent, saveCard, saveConsultant, saveDesigner, saveSm } from './user/certification'
import { claimCode, claimState, myCards, mySpecials } from './user/claims'
import { assignCustomer, assignCustomerFollow, assignCustomerFollowAdd, assignCustomerReceived, chatCustomer, customerBase } from './user/customerDesk'
import { storeCustomer, storeCustomerDel, storeCustomerGet } from './user/customerPool'
import { customerInfo, editCustomer } from './user/customers'
import { my_esf_auth, refreshEsf, statusEsf } from './user/desk'
import { saveFeedBack } from './user/feedback'
import { doScan, getInsGift, infos } from './user/infos'
import { ownLists } from './user/ownLists'
import { bindNewPhone, checkPhone } from './user/phoneChange'
import { bindWx, info, saveHead, userEdit } from './user/profile'
import { sign } from './jifen/signIn'
import { done, script } from '../script'
import { about, aiReplySwitch, closeAccount, declare, help, offTerms, setbase, sysauth } from './user/settings'
import { unreadOf } from '../shared/unread'
import { assetsHistory, cashIn, wallet } from './user/wallet'

/**
 * The keys are the names that requests ask for, so renaming one cuts off its callers. ownLists is
 * spread first, so a key below it with the same name would win.
 */
export default script({
  read: {
    ...ownLists,
    chat_unread: ask => ({ ...done(), totalCount: unreadOf(ask.number('uid')).chatUnRead, showChat: 1 }),
    // Both numbers come from one call, so the total and the badge belong to the same moment.
    my_message_num: ask => {
      const { totalUnRead, customerBadge } = unreadOf(ask.number('uid'))
      return { ...done(), totalCount: totalUnRead, customerBadge }
    },
    chatCustomerInfo: customerInfo,
    assignCustomerInfo: customerInfo,
    customerBase,
    chatCustomer,
    assignCustomer,
    assignCustomerFollow,
    storeCustomer,
    infos,
    my_esf_auth,
    // Where both parts have a field of the same name, the one from wallet stands.
    info: ask => ({ ...info(ask), ...wallet(ask) }),
    cash_in: cashIn,
    my_assets_his: assetsHistory,
    my_card: myCards,
    my_special: mySpecials,
    my_card_code: claimCode,
    my_special_code: claimCode,
    my_card_hexiao: claimState,
    my_special_hexiao: claimState,
    renzheng: certification,
    renzheng7: designerForm,
    renzheng9: consultantForm,
    agent_companys: agentCompanies,
    setbase,
    sysauth,
    help,
    declare,
    about,
    useroff: offTerms,
  },
  write: {
    saveSm,
    saveAgent,
    saveDesigner,
    saveConsultant,
    userEdit,
    bindWx,
    aiReplySwitch,
    useroff: closeAccount,
    chatCustomerEdit: editCustomer,
    assignCustomerEdit: editCustomer,
    assignCustomerReceived,
    assignCustomerFollowAdd,
    storeCustomerGet,
    storeCustomerDel,
    checkPhone,
    bindNewPhone,
    getInsGift,
    doScan,
    saveFeedBack,
    sign,
    statusEsf,
    refreshEsf,
    client_update: ask => {
      ask.member.clientid = ask.text('clientid')
      return done()
    },
  },
  upload: {
    saveHead,
    saveSm,
    saveCard,
    saveDesigner,
    saveConsultant,
    // Only hands back the id and address of the picture; it isn't tied to any record here.
    uploadImg: ({ file }) => done('上传成功', { type: 'img', id: file?.id, url: file?.url }),
  },
})
