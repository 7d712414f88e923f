/** One line more of the analysis every 300 ms. */
const PACE = 300

const consultant = { url: '', headimg: '', nickname: '', desc: '', phone: '', chaturl: '' }
const record = {
  pagetitle: 'AI户型解析',
  picurl: '',
  /** What the user is said to have asked. */
  ai_command: '',
  bottips: '',
  /** The analysis as Markdown; empty until somebody has it written. */
  pingce_ai_md: '',
  agents: [consultant],
  agentbtn: '更多深度分析咨询官方顾问',
  agentbtns: '更多深度分析',
  ai_poster: '',
  share: shareData,
}

/** What the assistant says of a floor plan, written down as if it were typed. */
export function useAnalysis(id: number, { auto }: { auto: boolean }) {
  const { every } = usePageTimers()
  const typing = reactive({ state: '' as '' | 'doing' | 'done', status: '思考中...', text: '', failed: false })
  const { reply: info, state } = useReply('/house_units.php', () => ({ ac: 'aipingce', units_id: id }), record, {
    auto,
    found: ({ picurl, ai_command, pingce_ai_md, agents }) => picurl || ai_command || pingce_ai_md || agents.length,
    onReply: ({ pingce_ai_md }) => (pingce_ai_md ? type(pingce_ai_md) : write()),
  })

  async function write() {
    Object.assign(typing, { state: 'doing', status: 'AI正在思考,请稍候...', failed: false })
    const reply = await ask('/house_units.php', { act: 'aipingce', units_id: id }, { ...outcome, data_md: '' }, fromAi)
    if (reply?.status === 'success' && reply.data_md) type(reply.data_md)
    else Object.assign(typing, { state: 'done', status: '服务出现错误,请稍候再试', failed: true })
  }

  function type(text: string) {
    const lines = text.split('\n').filter(line => line.trim())
    Object.assign(typing, { state: 'doing', status: 'AI正在解析中...', text: '' })
    const stop = every(PACE, 'unload', () => {
      const line = lines.shift()
      if (line !== undefined) {
        typing.text += `${line}\n`
        return
      }
      stop()
      Object.assign(typing, { state: 'done', status: 'AI已完成户型解析' })
    })
  }

  return { info, state, typing, write }
}

export type Analysis = ReturnType<typeof useAnalysis>
