import { settings } from '@/settings'

const question = { title: '', list: [''] }
const reply = {
  info: { title: '', desc: '', desc2: '', date: '' },
  askList: [question],
  /** What has been answered before: the place of an option, by question. */
  answerList: [{ check: false, index: 0 }],
  wx: { show: false, code: '', wxid: '' },
  share: shareData,
  go_chat_url: '',
}

/** The questions of the survey, one at a time: the first that has no answer, or one whose answer was taken back. */
export function useSurvey() {
  const { reply: survey, state } = useReply('/house_survey.php', { ac: 'index' }, reply, {
    onReply({ answerList }) {
      chosen.value = answerList.map(({ check, index }) => (check ? index : undefined))
      current.value = next()
    },
  })
  const step = ref<'intro' | 'questions' | 'result'>('intro')
  /** The chosen option of each question, by its place. */
  const chosen = ref<(number | undefined)[]>([])
  const result = ref({ answer: '', result_title: '' })

  const answers = computed(() => survey.value.askList.flatMap(({ title, list }, place) =>
    (chosen.value[place] === undefined ? [] : { place, title, result: list[chosen.value[place]!] })))
  const next = () => survey.value.askList.findIndex((_, place) => chosen.value[place] === undefined)
  const given = () => chosen.value.map(index => `${index},`).join('')
  const current = ref(0)

  /** Answers that were changed meanwhile go out by themselves. */
  const { submit: finish, state: sending } = useBoxForm({ shown: () => `${step.value} ${given()}`, close: () => (step.value = 'result') }, async () => {
    if (next() >= 0) return showToastNone('还有未回答的问题!', 6000)
    const answer = given()
    const answered = await ask(
      '/house_survey.php',
      { ac: 'submit', answer, phone: getLoginUser().phone },
      { ...outcome, answer: '', result_title: '' },
      { timeout: 60_000 },
    )
    // Whoever has begun anew or taken an answer back meanwhile gets no advice on the old ones.
    if (answer !== given()) return
    if (!answered?.answer) return void tellOutcome(answered && { ...answered, status: 'error' })
    result.value = answered
    return true
  })

  onBackPress(() => step.value !== 'intro', () => {
    chosen.value = []
    current.value = 0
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
    start: () => { if (loggedIn('登录之后开始体验,是否立即登录?')) step.value = 'questions' },
    choose(option: number) {
      chosen.value[current.value] = option
      current.value = next()
    },
    takeBack(place: number) {
      chosen.value[place] = undefined
      current.value = place
    },
    finish,
    chat: () => push(survey.value.go_chat_url || address('/pagesE/chat/chats', { uid: settings.staffId, ctype: 3 })),
  })
}
