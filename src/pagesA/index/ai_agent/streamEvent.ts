import { recommendedHome } from './records'

const streamEvent = { type: '', content: '', session_id: '', conversation_id: '', task_id: '', recomend_data: [recommendedHome] }

/** Reads a line of the reply; most lines without "data:" only keep it going. */
export function readEvent(line: string) {
  const [, data] = /^\s*data:\s*(.*?)\s*$/.exec(line) ?? []
  if (data === undefined) return
  if (!/^\{.*\}$/.test(data)) return console.warn('无效的JSON格式:', data)
  try {
    return fill(streamEvent, JSON.parse(data))
  } catch (error) {
    console.warn('解析JSON时出错:', error)
  }
}
