import { settings } from '@/settings'

const question = { title: '', list: [''] }
const reply = {
  info: { title: '', desc: '', desc2: '', date: '' },
  askList: [question],
  wx: { show: false, code: '', wxid: '' },
  share: shareData,
  go_chat_url: '',
}

/** The questions of the survey: one at a time, the first that has no answer. */
export function useSurvey() {
  const { reply: survey, state } = useReply('/house_survey.php', { ac: 'index' }, reply)
  const step = ref<'intro' | 'questions' | 'result'>('intro')
  /** The chosen option of each question, by its place. */
  const chosen = ref<(number | undefined)[]>([])
  const result = ref({ answer: '', result_title: '' })

  const answers = computed(() => survey.value.askList.flatMap(({ title, list }, place) => (chosen.value[place] === undefined ? [] : { place, title, result: list[chosen.value[place]!] })))
  const current = computed(() => survey.value.askList.findIndex((_, place) => chosen.value[place] === undefined))

  const { submit: finish, state: sending } = useSubmit(async () => {
    if (current.value >= 0) return showToastNone('还有未回答的问题!', 6000)
    const answer = chosen.value.map(index => `${index},`).join('')
    const answered = await ask('/house_survey.php', { ac: 'submit', answer, phone: getLoginUser().phone }, { ...outcome, answer: '', result_title: '' })
    if (!answered?.answer) return void tellOutcome(answered && { ...answered, status: 'error' })
    result.value = answered
    step.value = 'result'
  })

  onBackPress(({ byUser, consume }) => {
    if (!byUser || step.value === 'intro') return
    consume()
    chosen.value = []
    step.value = 'intro'
  })

  return reactive({
    survey,
    state,
    step,
    answers,
    question: computed(() => survey.value.askList[current.value]),
    result,
    sending,
    start: () => void (loggedIn('登录之后开始体验,是否立即登录?') && (step.value = 'questions')),
    choose: (option: number) => void (chosen.value[current.value] = option),
    takeBack: (place: number) => void (chosen.value[place] = undefined),
    finish,
    chat: () => push(survey.value.go_chat_url || address('/pagesE/chat/chats', { uid: settings.staffId, ctype: 3 })),
  })
}
