/*
 * Answers the chat actions a client can call, handing many of them to the modules under chat. The
 * name getChat stands twice: as a read it resumes a chat by its number, as a write it finds or
 * starts one between two users. What stays here is the chat list with its search, the removal of a
 * chat and the uploads.
 */
import { chatsOf } from '../city/chats'
import { city } from '../city'
import { messagesOf } from '../city/conversations'
import { chatItem } from '../rows'
import { done, refused, script } from '../script'
import { hisList, latestMsg, readChats, replyPropose, saveSetBlack } from './chat/messages'
import { resumeChat, startChat } from './chat/open'
import { allUnits, audioUnits, myEsf } from './chat/things'

export default script({
  read: {
    chatList(ask) {
      const keys = ask.keys
      const isSaid = (chatid: number) => messagesOf(chatid).some(({ mtype, content }) => mtype === 'text' && content.includes(keys))
      // The messages are searched only when the nickname doesn't match. An empty search keeps
      // every chat.
      return ask.page(chatsOf(ask.number('uid')).map(chatItem).filter(({ nickname, chatid }) => nickname.includes(keys) || isSaid(chatid)), row => row)
    },
    /** The user no longer looks at the list, or at a chat. */
    unChatList: () => done(),
    unChat: () => done(),
    getChat: resumeChat,
    latestMsg,
    hisList,
    audioUnits,
    allUnits,
    myEsf,
  },
  write: {
    delChat(ask) {
      const chat = city.chats.get(ask.number('id'))
      // A missing chat gives undefined here, so it gets the same refusal as a chat that belongs to
      // somebody else.
      if (chat?.userId !== ask.member.id) return refused('该聊天不存在')
      city.chats.remove(chat.id)
      return done('删除成功')
    },
    getChat: startChat,
    readChats,
    saveSetBlack,
    replyPropose,
  },
  upload: {
    uploadImg: ({ file }) => done('上传成功', { url: file?.url ?? '' }),
    uploadVoice: ({ file }) => file?.name.endsWith('.mp3') ? done('上传成功', { url: file.url }) : refused('只支持MP3格式的语音'),
  },
})
