/*
 * Builds a site as a flat plan with a box of CSS planes on it for each building. Places and
 * outlines come from `buildingsOn`, the number of floors from the city's records, and the two are
 * matched by building number. The result is handed to `turnable`; for an unknown project there is
 * none, and the caller has to deal with that.
 */
import { city } from '../city'
import { photo } from '../photo'
import { buildingsOn } from '../pictures/siteplan'
import { Html, html } from '../server/html'
import { turnable } from './turnable'

/** How high a floor is drawn, in px. */
const FLOOR = 15

/**
 * Walls begin flat on the plan and are hinged up at their top left corner. Front and back turn
 * about the x axis, so their `height` becomes the building's height; left and right turn about the
 * y axis, so theirs is `width`. Without `preserve-3d` at every level the boxes would be flattened
 * into the plan. The stripes repeat every `FLOOR` px, one per storey.
 */
const style = `
  body { background: linear-gradient(#8ec5f0, #e6f3fb 60%) }
  main { perspective: 1400px }
  #scene, #scene * { pointer-events: none }
  #plan, #plan > *, i { position: absolute; transform-style: preserve-3d }
  #plan { width: 1600px; height: 1200px; margin: -600px -800px; background-size: 100% 100%; border-radius: 60px }
  #plan::before { position: absolute; inset: -1400px; background: radial-gradient(closest-side, #cfe2bd 45%, #cfe2bd00); content: ''; transform: translateZ(-4px) }
  i { top: 0; left: 0; transform-origin: 0 0 }
  .front, .back { width: 100%; background: repeating-linear-gradient(#0000 0 8px, #f7efe4 8px ${FLOOR}px), repeating-linear-gradient(90deg, #8fc4de 0 14px, #f7efe4 14px 22px); transform: rotateX(90deg) }
  .front { top: 100% }
  .left, .right { height: 100%; background: repeating-linear-gradient(90deg, #e3d6c5 0 ${FLOOR - 2}px, #d2c2ae ${FLOOR - 2}px ${FLOOR}px); transform: rotateY(-90deg) }
  .right { left: 100% }
  b { position: absolute; inset: 0; display: grid; place-content: center; background: #fff8ee; color: #3a4468; font-size: 26px; line-height: 30px; text-align: center }
  small { color: #6b7280; font-size: 20px; font-weight: 400 }
`

/** A project's site with its buildings as high as they are; `named` says which is which. */
export function siteModel(id: number, named: boolean) {
  const project = city.projects.get(id)
  if (!project) return
  const houses = buildingsOn(id).map(({ number, x, y, w, h }) => {
    const floors = city.buildings.rows.find(building => building.projectId === id && building.number === number)?.floors ?? 1
    // The walls and the lifted roof share this number and so meet: 18 floors give 270px.
    const high = floors * FLOOR
    // `x` and `y` mark the middle of a building: at x 400 with a width of 120 its left edge is
    // 340.
    return html`<div style="left:${x - w / 2}px;top:${y - h / 2}px;width:${w}px;height:${h}px">
      <i class="back" style="height:${high}px"></i><i class="front" style="height:${high}px"></i><i class="left" style="width:${high}px"></i
      ><i class="right" style="width:${high}px"></i>
      <b style="transform:translateZ(${high}px)">${named ? html`${number}号楼<small>${floors}层</small>` : ''}</b>
    </div>`
  })
  const plan = photo('siteplan', id, { w: 1600, h: 1200 })
  // A tilt of 0 would look straight down and 90 would see the plan edge-on; the limits keep clear
  // of both. The named view is nearer and lower, which brings the walls into sight.
  return turnable({
    title: `${project.name}${named ? '3D楼栋' : '航拍全景'}`,
    hint: '左右拖动转一圈，上下拖动换高度',
    style,
    least: 15,
    most: 78,
    ...(named
      ? { tilt: 60, transform: 'translateZ(-2300px) rotateX(TILT) rotateZ(ANGLE)' }
      : { tilt: 42, transform: 'translateZ(-2900px) rotateX(TILT) rotateZ(ANGLE)' }),
    scene: html`<div id="plan" style="background-image:url('${new Html(plan.replaceAll('&', '&amp;'))}')">${houses}</div>`,
  })
}
