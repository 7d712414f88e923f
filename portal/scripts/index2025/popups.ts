/*
 * Builds the overlays of the home page: a full-screen ad, a floating ad, a red envelope and a
 * recommended project. Their contents go out on each call; the shared value asked.popup decides
 * which of them open.
 */
import { city } from '../../city'
import { claimedToday } from '../../city/activity'
import { link } from '../../links'
import { photo } from '../../photo'
import type { Ask } from '../../script'
import { envelope } from '../../shared/envelope'

/** What lies over the home by name or "all": nothing, unless the trial page asks for it. */
export const asked = { popup: '' }
/**
 * With popup empty neither entry matches, so nothing opens; "house" opens one overlay and "all"
 * opens the four.
 */
export const isAsked = (name: string) => [name, 'all'].includes(asked.popup)

export function popups({ user }: Ask) {
  // The three overlays that advertise a project lead to this one, so it has to exist in the table.
  const project = city.projects.must(102)
  // The envelope also stays shut for a signed-in user who has claimed it today. A project with
  // price 0 shows its aroundPrice.
  return {
    fullscreen: {
      img: isAsked('fullscreen') ? photo('poster', 'ad', { w: 750, h: 1334 }) : '',
      btn: '跳过',
      tags: '广告',
      delay: 5,
      url: link.project(project.id),
      open_type: 'navigate',
      app2wx: false,
    },
    floatAd: { show: isAsked('floatAd'), close: 8, img: photo('popup', 1), url: link.project(project.id), open_type: 'navigate', app2wx: false },
    redEnve: {
      open: isAsked('envelope') && !(user && claimedToday(user.id, 'index index')),
      second: 0,
      ...envelope('', '/static/img/logoc.png', '整点红包', '恭喜发财，好房常在'),
    },
    recomendHousePop: {
      open: isAsked('house'),
      name: project.name,
      mdesc1: project.tags[0],
      mdesc2: project.tags[1],
      thumb: project.thumb,
      mfixs: '参考均价',
      price: `${project.price || project.aroundPrice}元/㎡`,
      url: link.project(project.id),
      button: '领取优惠',
      sdesc: '由Veranto为您争取专属优惠',
      datatype: 'tg',
      dataobjtype: 'house_tuangou',
      dataobjval: project.id,
      dataobjid: 0,
      dataobjmsg: '领取优惠',
    },
  }
}
