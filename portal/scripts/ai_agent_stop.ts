/*
 * Hands the task id to stopTask, then answers done regardless.
 */
import { done, script } from '../script'
import { stopTask } from '../shared/assistant/stream'

export default script({
  write: {
    chat_stop(ask) {
      stopTask(ask.text('task_id'))
      return done()
    },
  },
})
