import { photo } from '../photo'
import { Html, html } from '../server/html'

const style = `
  * { box-sizing: border-box; margin: 0 }
  body { height: 100vh; overflow: hidden; background: #12161c; color: #fff; font: 14px/1.5 -apple-system, 'PingFang SC', 'Noto Sans SC', 'Noto Sans CJK SC', sans-serif; touch-action: none; user-select: none }
  main { position: absolute; inset: 0; perspective: 420px; cursor: grab }
  #ring { position: absolute; top: 50%; left: 50%; width: 0; height: 0; transform-style: preserve-3d }
  #ring i { position: absolute; top: -75vh; left: -60px; width: 121px; height: 150vh; background-size: 1440px 150vh; backface-visibility: hidden }
  p { position: absolute; inset: 44% 0 auto; text-align: center; pointer-events: none; transition: opacity 0.4s }
  p span { padding: 8px 16px; border-radius: 99px; background: rgb(0 0 0 / 55%) }
  nav { position: absolute; right: 0; bottom: 84px; left: 0; display: flex; justify-content: center; gap: 8px }
  button { min-width: 72px; height: 44px; border: 0; border-radius: 22px; background: rgb(0 0 0 / 55%); color: #fff; font: inherit }
  button[aria-pressed='true'] { background: #cf2f22 }
`

/** 24 boards in a ring around the eye; the second half mirrors the first, so that the picture closes. */
const turning = `
  const ring = document.querySelector('#ring')
  const boards = Array.from({ length: 24 }, (_, at) => {
    const board = ring.appendChild(document.createElement('i'))
    const mirrored = at > 11
    board.style.transform = 'rotateY(' + at * 15 + 'deg) translateZ(-456px)' + (mirrored ? ' scaleX(-1)' : '')
    board.style.backgroundPosition = -(mirrored ? 23 - at : at) * 120 + 'px 0'
    return board
  })
  const scenes = document.querySelectorAll('button')
  function enter(scene) {
    scenes.forEach(one => one.setAttribute('aria-pressed', one === scene))
    boards.forEach(board => board.style.backgroundImage = 'url("' + scene.value + '")')
  }
  scenes.forEach(scene => scene.onclick = () => enter(scene))
  enter(scenes[0])

  let angle = 0, speed = -0.06, from = null
  const view = document.querySelector('main')
  view.onpointerdown = event => { from = event.clientX; view.setPointerCapture(event.pointerId); document.querySelector('p').style.opacity = 0 }
  view.onpointermove = event => {
    if (from === null) return
    speed = (event.clientX - from) * -0.16
    angle += speed
    from = event.clientX
  }
  view.onpointerup = view.onpointercancel = () => from = null
  function draw() {
    if (from === null) { angle += speed; speed *= Math.abs(speed) > 0.06 ? 0.94 : 1 }
    ring.style.transform = 'translateZ(420px) rotateY(' + -angle + 'deg)'
    requestAnimationFrame(draw)
  }
  draw()
`

/** A panorama to turn with the finger. Its address ends with the record that it shows. */
export function panoramaPage({ pathname }: URL): Response {
  const id = /^\/panorama\/(\d+)$/.exec(pathname)?.[1]
  if (!id) return new Response('没有这个全景', { status: 404 })
  const scenes = [['客厅', 'sample', id], ['餐厨', 'sample', `${id}-2`], ['鸟瞰', 'aerial', id]] as const
  const body = html`<title>全景看房</title><style>${new Html(style)}</style><body>
    <main><div id="ring"></div></main><p><span>左右拖动，看看四周</span></p>
    <nav>${scenes.map(([name, kind, picture]) => html`<button value="${photo(kind, picture, { w: 1440, h: 1100 })}">${name}</button>`)}</nav>
    <script>${new Html(turning)}</script>`
  return new Response(`<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">${body.text}`, { headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' } })
}
