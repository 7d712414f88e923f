/*
 * Runs a short questionnaire and turns the answers into advice with up to three projects. The
 * answers are positions in the lists of questions, so budgets and the advice texts must keep the
 * same order as those lists. Nothing is stored; each submission is worked out afresh.
 */
import { city } from '../city'
import { share } from '../links'
import { photo } from '../photo'
import { done, refused, script } from '../script'

const questions = [
  { title: '您买房主要为了什么？', list: ['自己住', '给孩子上学', '给父母养老', '改善居住'] },
  { title: '您的总预算是多少？', list: ['100万以内', '100-150万', '150-200万', '200万以上'] },
  { title: '您最看重什么？', list: ['离上班近', '学校', '小区环境', '户型和采光'] },
  { title: '您打算什么时候入住？', list: ['越快越好', '一年以内', '两三年后', '不着急'] },
]
/**
 * Upper limits in units of 10,000 yuan, one for each budget answer. The open-ended last answer is
 * capped at 400.
 */
const budgets = [100, 150, 200, 400]

export default script({
  read: {
    // Opens the first question and gives one blank answer slot per question.
    index: () => ({
      info: { title: '购房决策小测试', desc: '四个问题，帮您理清先看哪里、怎么选。', desc2: '答完还能和官方客服聊一聊。', date: `已有${2600 + city.leads.rows.length}人做过` },
      askList: questions.map((question, index) => ({ ...question, check: !index })),
      answerList: questions.map(() => ({ title: '', result: '', check: false, index: '' })),
      wx: { show: true, code: photo('qr', 'editors'), wxid: 'veranto2026' },
      share: share('/pagesH/index/house_survey', '购房决策小测试', '四个问题，看看先买哪里'),
      go_chat_url: '',
    }),
    submit: ask => {
      const [goal = 0, budget = 0, wish = 0, time = 0] = ask.list('answer').map(Number)
      if (ask.list('answer').length !== questions.length) return refused('请先回答全部问题')
      // Judges by the smallest home: 12000 a metre times 89 metres is 106.8, which fits the limit
      // of 150 but not that of 100. If the last answer is 0, as soon as possible, finished homes
      // go first; hits decide the rest.
      const fits = city.projects.where(({ price, areas, saleState }) => saleState === 1 && price * areas.from / 10000 <= (budgets[budget] ?? 0))
        .sort((a, b) => (time ? 0 : Number(b.tags.includes('现房')) - Number(a.tags.includes('现房'))) || b.hits - a.hits).slice(0, 3)
      const advice = ['先选通勤半小时内的板块，再比小区。', '先查好学区划片，再看楼盘。', '优先看电梯、医院和菜场。', '多留一间房，比装修更值。'][goal]
      // Empty when nothing fits, and the answer then suggests homes at second hand instead of
      // naming projects.
      const named = fits.map(({ name }) => name).join('、')
      return done('', {
        result_title: '给您的购房建议',
        answer: `${advice}您最看重“${questions[2]?.list[wish]}”，${named ? `预算内可以先看${named}。` : '预算内的新房不多，可以同时看看二手房。'}${time ? '时间充裕，不妨多看几次再定。' : '想尽快入住，请优先考虑现房。'}`,
      })
    },
  },
})
