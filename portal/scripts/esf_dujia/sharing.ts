/*
 * Prepares what agents pass on to customers: one home with a text, their whole library, or a sheet
 * of chosen homes, and lists what they have sent. Sent things of all three kinds are rows in
 * `sheets`, told apart by `kind`. A chosen sheet is saved first, may then get another title or
 * cover, and enters the list once its sending is logged.
 */
import { city } from '../../city'
import { estateOf } from '../../city/estates'
import { floorText } from '../../city/homeFacts'
import { isExclusive, isOver, keep, send, sendAgain, sheets, type Sheet } from '../../city/library'
import { salesBy, type Sale } from '../../city/listings'
import { minute } from '../../city/time'
import type { User } from '../../city/users'
import { link, share } from '../../links'
import { priceText } from '../../rows'
import { Ask, done, refused, Refusal } from '../../script'
import { finds } from '../../shared/finds'
import { esf_detail_poster } from '../esf/record'
import { colleague, exclusiveOf, shareOf } from './row'

/** What an agent writes below a home that goes to a customer. */
const textOf = (sale: Sale, { nickname, phone }: User) => [
  `【${estateOf(sale).name}】${sale.layout} ${sale.area}㎡，${priceText(sale)}`,
  [sale.decoration, floorText(sale), `朝${sale.facing}`, ...sale.tags].join('、'),
  `想看房随时联系我：${nickname} ${phone}`,
].join('\n')

/** All exclusive homes of an agent, to be passed on together. */
export function libraryOf(agent: User) {
  const own = salesBy(agent.id).filter(isExclusive)
  const path = link.library(agent.id)
  const title = `${agent.nickname}的独家房源库`
  // The texts tell the full number, but at most three homes are written out: with five homes, the
  // message says 5 and lists the first 3. Without homes there is no thumb.
  return {
    my_share_data: { ...share(path, title, `${own.length}套独家房源，业主只委托了我一个人`, own[0]?.thumb), path },
    my_share_text: [
      `我手上有${own.length}套独家房源，都能随时约看：`,
      ...own.slice(0, 3).map(sale => `· ${estateOf(sale).name} ${sale.layout} ${priceText(sale)}`),
      `${agent.nickname} ${agent.phone}`,
    ].join('\n'),
  }
}

const single_share_text = (ask: Ask) => done('', { share_text: textOf(exclusiveOf(ask), colleague(ask)) })

/** Whoever passes a colleague's home on keeps it. */
function save_share(ask: Ask) {
  const sale = exclusiveOf(ask)
  const member = colleague(ask)
  // Both checks above throw, so a refused request leaves nothing kept.
  keep(member.id, sale)
  return done('收藏成功', { share_text: textOf(sale, member), share_data: shareOf(sale, member.id) })
}

function single_share_save(ask: Ask) {
  const sale = exclusiveOf(ask)
  // The single id matters later: `share_list` builds the link of a 'home' row from `saleIds[0]`.
  send({ userId: colleague(ask).id, kind: 'home', saleIds: [sale.id], title: sale.title, img: sale.thumb })
  return done()
}

/**
 * Reuses the poster of the ordinary home page with a copy of the request. `proxy_uid` comes after
 * the spread, so the member's own id replaces one that was sent along.
 */
const join_poster = (ask: Ask) => done('', { url: esf_detail_poster(new Ask({ ...ask.fields, proxy_uid: String(colleague(ask).id) }, ask.origin)).data })

const sheetShare = ({ id, title, img }: Sheet & { id: number }) => ({ ...share(link.sheet(id), title, title, img), id, path: link.sheet(id) })

function patch_share_save(ask: Ask) {
  const member = colleague(ask)
  // Homes that are gone, no longer exclusive or over are left out before the limit is checked: 22
  // ids with 3 of them over leave 19, which passes.
  const homes = city.sales.some(ask.numbers('ids')).filter(sale => isExclusive(sale) && !isOver(sale))
  if (!homes.length) return refused('所选房源已下架或不再独家')
  if (homes.length > 20) return refused('单次分享不得超过20个房源!')
  // Keeping waits until both refusals are ruled out, so a sheet that isn't made keeps no homes
  // either.
  homes.forEach(sale => keep(member.id, sale))
  // `sent` starts at 0 and `share_list` wants more than 0, so a sheet that was made but not passed
  // on stays out of the list.
  const sheet = sheets.add({
    userId: member.id,
    kind: 'sheet',
    saleIds: homes.map(({ id }) => id),
    title: `${homes.length}套独家房源，${member.nickname}为您精选`,
    img: homes[0]?.thumb ?? '',
    sent: 0,
    time: 0,
    hits: 0,
    calls: [],
  })
  return done('', { share_data: sheetShare(sheet) })
}

function ownSheet(ask: Ask) {
  const sheet = sheets.get(ask.number('id'))
  // A missing sheet has no `userId` to match, so it gets the same refusal as somebody else's.
  if (sheet?.userId !== ask.member.id) throw new Refusal('房源单不存在')
  return sheet
}

function patch_share_save_title(ask: Ask) {
  const title = ask.text('share_title').trim()
  // Both ends are allowed, and spaces around the title are cut off before counting.
  if (title.length < 10 || title.length > 24) return refused('分享标题长度10-24个字!')
  ownSheet(ask).title = title
  return done('标题已保存')
}

function patch_share_save_img(ask: Ask) {
  // Without a file the optional chain gives undefined, so this refuses a missing picture as well
  // as a wrong type.
  if (!ask.file?.type.startsWith('image/')) return refused('只支持上传图片')
  const sheet = ownSheet(ask)
  sheet.img = ask.file.url
  return done('封面已保存', { img: sheet.img })
}

function patch_share_save_log(ask: Ask) {
  // Logs the sending of a sheet that exists already, where `send` is given the contents of a new
  // one.
  sendAgain(ownSheet(ask))
  return done()
}

function share_list(ask: Ask) {
  // Newest first. The totals below add up all of these, while the keywords narrow only the page of
  // rows.
  const own = sheets.where(({ userId, sent }) => userId === ask.number('uid') && sent > 0).sort((a, b) => b.time - a.time)
  return {
    ...ask.page(
      own.filter(({ title }) => finds(ask.keys, [title])),
      sheet => ({
        url:
          sheet.kind === 'home'
            ? link.saleBy(city.sales.must(sheet.saleIds[0] ?? 0), sheet.userId)
            : sheet.kind === 'sheet'
              ? link.sheet(sheet.id)
              : link.library(sheet.userId),
        thumb: sheet.img,
        title: sheet.title,
        share_count: sheet.saleIds.length,
        hits_total: sheet.hits,
        share_time: minute(sheet.time),
        phones: sheet.calls.map(({ phone, time }) => ({ phone, time: minute(time) })),
      }),
    ),
    myshare_total: own.reduce((sum, { sent }) => sum + sent, 0),
    myshare_hasview: own.reduce((sum, { hits }) => sum + hits, 0),
  }
}

export const read = { share_list }
export const write = { single_share_text, save_share, single_share_save, join_poster, patch_share_save, patch_share_save_title, patch_share_save_log }
export const upload = { patch_share_save_img }
