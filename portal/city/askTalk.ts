import { aboutNothing } from './about'
import { choose } from './cast'
import { photo } from '../photo'
import { random } from './random'
import { answers, asks, discuss, question } from './talk'
import { MINUTE, daysAgo } from './time'
import { answerTalk } from './written/articles'
import { cityQuestions, famousAnswers } from './written/projectQuestions'

/** Questions of the whole city; the first is the one that everybody has something to say to. */
cityQuestions.forEach((text, index) => question(index ? text : { ...text, replies: famousAnswers }, {
  kind: Number(text.needs[0]), time: daysAgo(Math.ceil(index * 1.6) + 1, 8 + index * 5 % 13, index * 13 % 60), hits: 4200 - index * 230,
}))
asks.must(50001).photos = ['餐厅', '客厅'].map(text => photo('room', `ask-${text}`, { w: 960, h: 720, text }))

/** Some answers are thanked for. */
for (const { id, userId, time } of answers.rows.filter(({ id, askId }) => askId > 50001 && id % 4 === 2)) {
  choose(answerTalk, aboutNothing, random(id).int(1, 2), id).forEach((text, index) =>
    discuss({ about: 'ask_reply', objectId: id, host: userId }, text, Math.min(time + (index + 1) * 90 * MINUTE, Date.now() - MINUTE)),
  )
}
