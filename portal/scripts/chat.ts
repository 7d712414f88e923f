import { chatsOf } from '../city/chats'
import { city } from '../city'
import { chatItem } from '../rows'
import { done, refused, script } from '../script'

export default script({
  read: {
    chatList(ask) {
      const keys = ask.text('keys')
      const rows = chatsOf(ask.number('uid')).map(chatItem)
      return ask.page(rows.filter(({ nickname, lastText }) => `${nickname} ${lastText}`.includes(keys)), row => row)
    },
    /** The user no longer looks at the list. */
    unChatList: () => done(),
  },
  write: {
    delChat(ask) {
      const chat = city.chats.get(ask.number('id'))
      if (chat?.userId !== ask.member.id) return refused('该聊天不存在')
      city.chats.remove(chat.id)
      return done('删除成功')
    },
  },
})
