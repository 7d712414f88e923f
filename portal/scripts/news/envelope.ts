/*
 * Shows what came out of an opened envelope, and who else has won lately. An envelope remembers
 * its occasion as a text, from which `giver` works out the project behind it. With a project the
 * result carries its name, picture, card and perhaps a film; without one it falls back to the
 * site's own logo and title.
 */
import { city } from '../../city'
import { filmOf } from '../../city/films'
import { ago } from '../../city/time'
import { link } from '../../links'
import { photo } from '../../photo'
import { areaText, author, chatAbout, distText } from '../../rows'
import { Refusal, type Ask } from '../../script'

/** The project whose page, article or film has given an envelope; the home's own come from none. */
function giver(occasion: string) {
  // An occasion is a kind and an id with a blank between them: `news 12` gives `news` and `12`,
  // and the article of that id leads to its project.
  const [kind, id] = occasion.split(' ')
  // These are functions so that only the lookup for the kind at hand is run.
  const about = {
    house: () => Number(id),
    news: () => city.articles.get(Number(id))?.projectId,
    video_house: () => city.videos.get(Number(id))?.projectId,
    video: () => city.posts.get(Number(id))?.projectId,
  }
  // `Object.hasOwn` keeps out names that objects inherit, such as `toString`, which would
  // otherwise pass as a kind. An unknown kind, an id that is no number or a row that is gone all
  // end as 0 and so as no project.
  return city.projects.get((Object.hasOwn(about, kind ?? '') && about[kind as keyof typeof about]()) || 0)
}

export function interEnveResult(ask: Ask) {
  const envelope = city.envelopes.get(ask.number('id'))
  if (!envelope) throw new Refusal('红包不存在或已过期')
  // Somebody else's envelope can be opened too, but shows 0 as its money and a line saying whose
  // it isn't.
  const isOwn = envelope.userId === ask.number('uid')
  const project = giver(envelope.occasion)
  // The first film of the project, if it has one. Without a project the result isn't used, as the
  // film is added inside the part for projects.
  const film = city.videos.rows.find(({ projectId }) => projectId === project?.id)
  return {
    resultbg: '/static/enve/hb_bg.jpg',
    resultmask: '/static/enve/hb_mask.png',
    resulttopurl: '',
    resulthead: project?.thumb ?? '/static/enve/logo_o.png',
    resulttit: project ? `${project.name}的红包` : 'Veranto的红包',
    resultdesc: '恭喜发财，大吉大利',
    money: isOwn ? envelope.money : 0,
    resulttip: isOwn ? '' : '这个红包是别人的',
    resultgourl: '/pagesF/my/my_wallet',
    resultgotit: '红包已存入余额，去看看',
    ...(project && {
      house: {
        hid: project.id,
        hname: project.name,
        thumb: project.thumb,
        url: link.project(project.id),
        address: distText(project),
        phone: project.phone,
        chaturl: chatAbout(project),
        price: project.price || '',
        areas: areaText(project),
      },
      ...(film && { videourl: filmOf(film.id).video, videoposter: film.thumb }),
    }),
    adimg: photo('banner', 71, { w: 702, h: 180, text: '直播看房 红包抢不停' }),
    adurl: '/pagesA/index/live_index',
  }
}

const GROUP = 5

/** Who has won something lately, in groups that fit on the screen. */
export function interEnveMoney() {
  // The share at the same index belongs to the claim, so both arrays must keep their order. Shares
  // are in hundredths: 123 reads 领取1.23元, and a missing one counts as 0.
  const winners = city.rounds.rows.flatMap(({ claims, shares }) =>
    claims.map(({ userId, time }, index) => ({ ...author(userId), time: ago(time), desc: `领取${((shares[index] ?? 0) / 100).toFixed(2)}元` })),
  )
  // Only full groups are made, as `Math.floor` cuts the rest: 12 winners give two groups of five
  // and the last two are left out. Fewer than five give no group.
  const groups = Array.from({ length: Math.floor(winners.length / GROUP) }, (_, index) => winners.slice(index * GROUP, (index + 1) * GROUP))
  return { mtitle: '大家的手气', mlist: groups, interval: 3000, duration: 500 }
}
