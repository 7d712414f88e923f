// Marks and controls inside pages: what stands beside a text, on a photo or in a header.
import { accent, blue, disc, green, icon, ink, line, orange, picture, violet, white } from '../draw.mjs'
import { badge, floating, glyph, heading, overlay, pill } from '../marks.mjs'

/**
 * The muted tone for marks that are off, waiting or secondary: the empty circle of ck_no beside
 * the accent tick of ck_yes, the lock, the loading ring, and the camera on the upload fields.
 */
const soft = '#a9b0be'
/**
 * Builds one glyph per row, all in the same colour and size. A row reads file name first, icon
 * name second: glyphs('img', ink, { share: 'share-network' }) gives static/img/share.png with that
 * icon in ink at 72. The three calls below all rely on the default size; glyphs of another size or
 * in another folder are written out singly. The path starts with static, so a picture under
 * app/static cannot come from here.
 */
const glyphs = (folder, colour, rows, size = 72) => Object.fromEntries(
  Object.entries(rows).map(([file, name]) => [`static/${folder}/${file}.png`, glyph(name, colour, size)]))

/**
 * Three glyph groups write into the same img folder, so a file name used in two of them would keep
 * only the later drawing. Pictures that take turns in one place share a size, so a swap moves
 * nothing: beautiful and beautifuls, voice and novoice are all 120. In sfrzi the white disc comes
 * before the seal, so that gaps in the icon show white and not the page. map-icon is a single
 * pixel with nothing drawn on it, and notice_close lives under app/static here, a different path
 * from the one in frame.mjs.
 */
export default {
  'static/img/sfrzi.png': picture(60, 60, disc(30, 30, 24, white), icon('seal-check-fill', orange, 60)),
  'static/my/qy/lv1.png': badge('crown-simple-fill', '#f0a52b', 132),
  'static/img/top_esf_tag.png': pill('热', { colour: '#ffab1f' }),
  'static/img/h_djzx.png': heading('楼市头条'),
  'static/img/fxhf.png': heading('发现好房'),
  'static/img/yhhd_tits.png': heading('优惠活动'),
  'static/img/lpwyk.png': heading('猜你想看'),

  ...glyphs('img', ink, {
    map_dw: 'crosshair', map_tc: 'stack', map_list: 'list-bullets', share: 'share-network',
    piliang: 'checks', addnewv: 'chat-circle-dots', history_icon: 'clock-counter-clockwise', del_icons: 'trash',
    edit_icon: 'pencil-simple-line', gj_icon: 'note-pencil', del_icon: 'trash', hb: 'download-simple',
  }),
  'static/img/clearm.png': glyph('broom', '#555555', 72),
  'static/chat/chat_user.png': glyph('gauge', ink, 72),
  'static/bang/edit.png': glyph('pencil-simple-line', accent, 60),

  ...glyphs('img', accent, {
    jlfy_ico: 'house-line-fill', hot_icon: 'chat-circle-dots-fill', zhekou_ico: 'seal-percent-fill', pili: 'lightning-fill',
    map_tag: 'map-pin-fill', clock_ico: 'clock-fill', order_bot: 'calendar-check', jt_left: 'hand-pointing-fill', wei: 'warning-fill',
    lp_icon: 'buildings-fill', ck_yes: 'check-circle-fill', data_tr: 'trend-up-bold', floor_map: 'blueprint-fill',
  }),
  ...glyphs('img', soft, { ck_no: 'circle', w_pili: 'lock-simple-fill', jiazai: 'circle-notch-bold', ai_r_more: 'caret-right-bold' }),
  'static/img/esf_vaddr.png': glyph('map-pin-fill', white, 60),
  'static/img/card_bot.png': glyph('star-fill', white, 60),
  'static/img/video_zan.png': glyph('heart-fill', white, 60),
  'static/img/add_ph.png': glyph('camera-plus', soft, 120),
  'static/my/up.png': glyph('camera-plus', soft, 180),
  'static/my/add_ico.png': glyph('user-circle-plus-fill', accent, 96),
  'static/jsq/jsq_jt.png': glyph('arrow-fat-lines-right-fill', accent, 84),

  'static/img/video_cmt.png': badge('chat-circle-dots-fill', accent, 84),
  'static/img/user_phone.png': badge('phone-fill', green, 84),
  'static/img/lm_ico.png': badge('handshake-fill', orange, 84),
  'static/img/gou.png': badge('check-bold', orange, 72),
  'static/img/add1.png': badge('plus-bold', accent, 72),
  'static/img/add2.png': badge('plus-bold', blue, 72),
  'static/img/mapMicon.png': badge('map-pin-fill', accent, 96),
  'static/esf_gflc/group_icons.png': badge('users-three-fill', green, 84),

  'static/img/home_pop.png': floating('house-fill', '首页'),
  'static/img/askbtn.png': floating('chat-circle-dots-fill', '提问'),
  'static/img/add_tag.png': floating('plus-bold', '添加'),
  'static/img/unit_poster.png': floating('image-square-fill', '海报', violet),
  'static/img/map_s_down.png': badge('arrow-down-bold', '#8c94a6', 108),

  'static/img/close_v.png': overlay('x-bold', 108, 0.5),
  'static/live/close.png': overlay('x-bold', 108, 0.5),
  'app/static/img/notice_close.png': overlay('x-bold', 108, 0.5),
  'static/img/home_video.png': overlay('play-fill', 180, 0.5),
  'static/live/beautiful.png': overlay('sparkle', 120),
  'static/live/beautifuls.png': badge('sparkle-fill', '#ff6f91', 120),
  'static/live/voice.png': overlay('microphone', 120),
  'static/live/novoice.png': badge('microphone-slash-fill', accent, 120),

  'static/img/map-icon.png': picture(1, 1, ''),
  'static/img/map_up.png': picture(96, 36, line('M14 25L48 12L82 25', '#c6ccd8', 8)),
}
