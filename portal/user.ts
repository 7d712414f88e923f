import { done, script } from './script'

export default script({
  read: {
    chat_unread: ask => ({ ...done(), totalCount: ask.user ? 3 : 0, showChat: 1 }),
    my_message_num: ask => ({ ...done(), totalCount: ask.user ? 3 : 0, customerBadge: 0 }),
  },
  write: {
    client_update: (ask) => {
      ask.member.clientid = ask.text('clientid')
      return done()
    },
  },
  upload: {
    uploadImg: ({ file }) => done('上传成功', { type: 'img', id: file?.id, url: file?.url }),
  },
})
