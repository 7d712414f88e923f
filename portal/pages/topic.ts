import { FAMOUS_PROJECT } from '../city/projects'
import { Html, html, page } from '../server/html'
import { photo } from '../photo'

export const topics = [
  { id: 1, title: '江畔购房节', desc: '看房、抽奖、领券，一站搞定' },
  { id: 2, title: '以旧换新补贴', desc: '旧房换新，最高补贴3万元' },
]

/**
 * The bridge of a hosted page to the client around it. A page posts lists of messages to the window around it;
 * the client answers with `{ call, argument }`: the name of a global function of the page and its one argument, a text.
 */
const bridge = `
  const ask = action => parent.postMessage([{ action }], '*')
  window.reveiceMessage = text => {
    const { type, data } = JSON.parse(text)
    if (type === 'loginInfo') answer.textContent = '已登录：' + data.nickname + '（' + data.phone + '）'
  }
  addEventListener('message', ({ source, data }) => {
    if (source === parent && data && data.call === 'reveiceMessage') window.reveiceMessage(data.argument)
  })
  const answer = document.querySelector('output')
  document.querySelector('button').onclick = () => ask('login')
`

/** The web page of a special topic, which asks the client who is logged in. */
export function topicPage(url: URL): Response {
  const topic = topics.find(({ id }) => url.pathname === `/topic-page/${id}`)
  if (!topic) return new Response('没有这个专题', { status: 404 })
  return page(topic.title, html`
    <img src="${photo('topic', topic.id, { w: 750, h: 360, text: topic.title })}" alt="">
    <section><h2>${topic.title}</h2><p>${topic.desc}</p>
      <button type="button">登录后参加</button> <output></output>
    </section>
    <section><h2>活动说明</h2><p>活动期间到访案场即可登记参加，每人限一次。详情以现场公示为准。</p></section>
    <section><h2>更多专题</h2>${topics.filter(({ id }) => id !== topic.id).map(({ id, title }) => html`<a href="/topic-page/${id}">${title}</a>`)}</section>
    <script>${new Html(bridge)}</script>`)
}

const record = ({ title, desc }: { title: string; desc: string }, address: string, shareImg: string) =>
  ({ status: 'success', url: address, title, shareTitle: title, shareDesc: desc, shareImg, shareUrl: address, appshare: true })

/** The record of a topic, by its number or by the address of its page. Other sites' pages are no topics. */
export function topicInfo(id: string, origin: string) {
  // What the client's menu of homes at second hand offers until it has the portal's own.
  if (id === `${origin}/zt/2023esfvr/`) return record({ title: '航拍实景', desc: '从空中看看小区和周边' }, `${otherName(origin)}/panorama/${FAMOUS_PROJECT}/above`, photo('aerial', FAMOUS_PROJECT, { w: 300, h: 300 }))
  const own = `${origin}/topic-page/`
  const topic = topics.find(topic => id === String(topic.id) || id === `${own}${topic.id}`)
  if (!topic) return { status: 'error', message: '专题不存在', url: '' }
  // The second one comes from another origin than the client, where this machine has two names.
  const host = topic.id === 2 ? otherName(origin) : origin
  return record(topic, `${host}/topic-page/${topic.id}`, photo('topic', topic.id, { w: 300, h: 300, text: topic.title }))
}

/** The same machine as another origin. */
export const otherName = (origin: string) =>
  origin.includes('//localhost') ? origin.replace('//localhost', '//127.0.0.1') : origin.replace('//127.0.0.1', '//localhost')
