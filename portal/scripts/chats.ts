/*
 * Manages a member's own quick phrases and takes reports about a chat. Changes to a single phrase
 * pass through ownPhrase, which throws unless the phrase belongs to the member, and new text
 * passes through contentOf.
 */
import { done, Refusal, refused, script, type Ask } from '../script'
import { addOnce, madeBy, sentBefore } from '../shared/sentBefore'
import { sidesOf } from '../shared/conversation'
import { phrasesOf, quickPhrases, usualPhrases } from '../city/quickPhrases'

/**
 * A phrase that doesn't exist and one of another member end in the same refusal.
 */
function ownPhrase(ask: Ask) {
  const phrase = quickPhrases.get(ask.number('id'))
  if (phrase?.userId !== ask.member.id) throw new Refusal('该常用语不存在')
  return phrase
}

function contentOf(ask: Ask) {
  const content = ask.text('content').trim()
  // Measured after trimming, so blanks at the ends don't count towards the 200.
  if (content.length > 200) throw new Refusal('常用语最多200个字')
  return content
}

export default script({
  read: {
    myCommonWords: ask => ask.page(phrasesOf(ask.number('uid')), ({ id, content }) => ({ id, content })),
  },
  write: {
    importWords(ask) {
      const { id: userId } = ask.member
      // Must come before the next check: a repeated request would find the phrases of its first
      // run and be refused instead of confirmed.
      if (sentBefore(ask, quickPhrases.rows)) return done('导入成功')
      if (phrasesOf(userId).length) return refused('您已有常用语，无需导入')
      // Adds the last phrase first. toReversed works on a copy, so the shared list keeps its
      // order.
      usualPhrases.toReversed().forEach(content => madeBy(ask, quickPhrases.add({ userId, content })))
      return done('导入成功')
    },
    addWords(ask) {
      addOnce(ask, quickPhrases, { userId: ask.member.id, content: contentOf(ask) })
      return done('添加成功')
    },
    editWords(ask) {
      madeBy(ask, ownPhrase(ask)).content = contentOf(ask)
      return done('修改成功')
    },
    delWords(ask) {
      quickPhrases.remove(ownPhrase(ask).id)
      return done('删除成功')
    },
    saveChatsReport: ask => sidesOf(ask.number('chatid'), ask.member.id) ? done('举报成功，我们会尽快处理') : refused('该聊天不存在'),
  },
  upload: {
    saveChatsReportPic: ({ file }) => done('上传成功', { url: file?.url ?? '' }),
  },
})
