/*
 * Wraps a scene in a full page with a script that turns it. Limits and transform are written into
 * the script on the server; from then on angle, tilt and speed live in the browser. Pointer events
 * change them, and `draw` puts them in place of `ANGLE` and `TILT` on every animation frame.
 */
import { Html, html } from '../server/html'

/**
 * `touch-action: none` keeps the browser from taking a drag for scrolling. The scene's origin is
 * the middle of the window, so callers centre their parts with negative margins.
 */
const style = `
  * { box-sizing: border-box; margin: 0 }
  body { height: 100vh; overflow: hidden; color: #fff; font: 14px/1.5 -apple-system, 'PingFang SC', 'Noto Sans SC', 'Noto Sans CJK SC', sans-serif; touch-action: none; user-select: none }
  main { position: absolute; inset: 0; cursor: grab }
  #scene { position: absolute; top: 50%; left: 50%; transform-style: preserve-3d }
  p { position: absolute; inset: 16% 0 auto; text-align: center; pointer-events: none; transition: opacity 0.4s }
  p span { padding: 8px 16px; border-radius: 99px; background: rgb(0 0 0 / 55%) }
`

/** Where a scene begins, in degrees, how far it can be tilted, and the `transform` that turns it, with `ANGLE` and `TILT` in it. */
interface View { tilt: number; least: number; most: number; transform: string }

/** What was pushed turns on for a while. */
const turning = ({ tilt, least, most, transform }: View) => `
  const scene = document.querySelector('#scene'), view = document.querySelector('main')
  let angle = 20, tilt = ${tilt}, speed = 0.08, from = null
  view.onpointerdown = event => { from = event; view.setPointerCapture(event.pointerId); document.querySelector('p').style.opacity = 0 }
  view.onpointermove = event => {
    if (!from) return
    speed = (event.clientX - from.clientX) * -0.2
    angle += speed
    tilt = Math.max(${least}, Math.min(${most}, tilt + (event.clientY - from.clientY) * 0.15))
    from = event
  }
  view.onpointerup = view.onpointercancel = () => from = null
  function draw() {
    if (!from) { angle += speed; speed *= Math.abs(speed) > 0.08 ? 0.94 : 1 }
    scene.style.transform = '${transform}'.replace('ANGLE', angle + 'deg').replace('TILT', tilt + 'deg')
    requestAnimationFrame(draw)
  }
  draw()
`

/** A page with a scene that a finger turns. */
export function turnable({ title, hint, style: own, scene, ...view }: View & { title: string; hint: string; style: string; scene: Html }) {
  // The caller's style comes second to win over equal rules. The script follows the elements that
  // it looks up. A move of 10px to the right sets the speed to -2 degrees a frame; once released
  // it shrinks by 6% a frame until it is no more than 0.08, and then stays.
  const body = html`<title>${title}</title><link rel="icon" href="/static/img/logoc.png"><style>${new Html(style + own)}</style><body>
    <main><div id="scene">${scene}</div></main>
    <p><span>${hint}</span></p><script>${new Html(turning(view))}</script>`
  return new Response(`<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width">${body.text}`, { headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' } })
}
