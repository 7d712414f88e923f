import { disc, icon, ink, line, orange, picture, white } from '../draw.mjs'
import { badge, floating, glyph, heading, pill } from '../marks.mjs'

const certified = picture(60, 60, disc(30, 30, 24, white), icon('seal-check-fill', orange, 60))

export default {
  'static/img/sfrzi.png': certified,
  'static/my/qy/lv1.png': badge('crown-simple-fill', '#f0a52b', 132),
  'static/img/top_esf_tag.png': pill('热'),
  'static/img/h_djzx.png': heading('楼市头条'),
  'static/img/fxhf.png': heading('发现好房'),
  'static/img/clearm.png': glyph('broom', '#555555', 72),
  'static/img/home_pop.png': floating('house-fill', '首页'),

  'static/img/add_ph.png': glyph('camera-plus', '#a9b0be', 120),
  'static/my/up.png': glyph('camera-plus', '#a9b0be', 180),

  'static/img/map-icon.png': picture(1, 1, ''),
  'static/img/map_up.png': picture(96, 36, line('M14 25L48 12L82 25', '#c6ccd8', 8)),
  'static/img/map_dw.png': glyph('crosshair', ink, 72),
  'static/img/map_tc.png': glyph('stack', ink, 72),
  'static/img/map_list.png': glyph('list-bullets', ink, 72),
  'static/img/share.png': glyph('share-network', ink, 72),
}
