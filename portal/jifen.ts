/*
 * Adds the number in `account` to the asking member's points and confirms it.
 */
import { done, script } from './script'

export default script({
  write: {
    commonSetJifen: (ask) => {
      ask.member.points += ask.number('account')
      return done('积分已到账')
    },
  },
})
