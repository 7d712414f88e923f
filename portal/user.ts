/*
 * Maps the names of the user calls to their handlers, most of them from neighbouring files,
 * grouped by reading, writing and uploading. The same name can stand in two groups: `useroff`
 * gives `offTerms` when read and runs `closeAccount` when written.
 */
import { customerInfo, editCustomer } from './customers'
import { doScan, getInsGift, infos } from './infos'
import { bindNewPhone, checkPhone } from './phoneChange'
import { bindWx, info, saveHead, userEdit } from './profile'
import { done, script } from './script'
import { about, aiReplySwitch, closeAccount, declare, help, offTerms, setbase, sysauth } from './settings'
import { unreadOf } from './unread'

export default script({
  read: {
    // Takes only the chats' share of `unreadOf`, while `my_message_num` below gives the total
    // under the same key, `totalCount`.
    chat_unread: ask => ({ ...done(), totalCount: unreadOf(ask.number('uid')).chatUnRead, showChat: 1 }),
    my_message_num: (ask) => {
      const { totalUnRead, customerBadge } = unreadOf(ask.number('uid'))
      return { ...done(), totalCount: totalUnRead, customerBadge }
    },
    chatCustomerInfo: customerInfo,
    infos,
    info,
    setbase,
    sysauth,
    help,
    declare,
    about,
    useroff: offTerms,
  },
  write: {
    userEdit,
    bindWx,
    aiReplySwitch,
    useroff: closeAccount,
    chatCustomerEdit: editCustomer,
    checkPhone,
    bindNewPhone,
    getInsGift,
    doScan,
    // Replaces the member's earlier client id, so only the latest one is kept.
    client_update: (ask) => {
      ask.member.clientid = ask.text('clientid')
      return done()
    },
  },
  upload: {
    saveHead,
    uploadImg: ({ file }) => done('上传成功', { type: 'img', id: file?.id, url: file?.url }),
  },
})
