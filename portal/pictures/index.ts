/*
 * Gathers all kinds of pictures in one table and turns a name, an id and options into a complete
 * SVG document. The table's keys are the names that callers may use, and type, check and list are
 * all derived from it, so a new kind needs only its import and its entry. `picture` settles the
 * size, makes a stage from name, id and text, and lets the kind draw on it.
 */
import { aerial } from './aerial'
import { banner } from './banner'
import { campaign } from './campaign'
import { idcard, namecard } from './cards'
import { child } from './child'
import { clip } from './clip'
import { contract } from './contract'
import { design } from './design'
import { estate } from './estate'
import { facade } from './facade'
import { festival } from './festival'
import { floorplan, miniplan } from './floorplan'
import { gift } from './gift'
import { inspection } from './inspection'
import { stage, type Kind } from './kit/stage'
import { svg } from './kit/svg'
import { lake } from './lake'
import { lesson } from './lesson'
import { logo } from './logo'
import { medal } from './medal'
import { news } from './news'
import { personcard } from './personcard'
import { popup } from './popup'
import { portrait } from './portrait'
import { poster } from './poster'
import { premises } from './premises'
import { qr } from './qr'
import { renovation } from './renovation'
import { room, sample } from './room'
import { salecard } from './salecard'
import { school } from './school'
import { sheet } from './sheet'
import { shop } from './shop'
import { site } from './site'
import { siteplan } from './siteplan'
import { step } from './step'
import { tool } from './tool'
import { topic } from './topic'
import { licence } from './licence'
import { live, video } from './video'

const kinds = {
  aerial, banner, campaign, child, clip, contract, design, estate, facade, festival, floorplan, gift, idcard, inspection, lake, lesson, licence,
  live, logo, medal, miniplan, namecard, news, personcard, popup, portrait, poster, premises, qr, renovation,
  room, salecard, sample, school, sheet, shop, site, siteplan, step, tool, topic, video,
}

export type PictureKind = keyof typeof kinds

/**
 * Looks at own keys only, so inherited names such as "toString" don't pass. Names from outside
 * need this check before `picture`, which looks them up without one.
 */
export const isPictureKind = (name: string): name is PictureKind => Object.hasOwn(kinds, name)

export const kindsOfPictures = Object.keys(kinds).filter(isPictureKind)

const fonts = 'PingFang SC,Noto Sans SC,Noto Sans CJK SC,Microsoft YaHei,sans-serif'

/**
 * Missing, zero, negative and NaN sizes fall back to the kind's usual one, and larger ones stop at
 * 4000.
 */
const size = (asked: number | undefined, usual: number) => asked && asked > 0 ? Math.min(asked, 4000) : usual

/**
 * The picture of a record, drawn from its id: the same id always gives the same picture.
 * "12-1", "12-2" and so on are further pictures of record 12: the same house in another light, the next room of the same flat.
 */
export function picture(name: PictureKind, id: number | string, options: { w?: number; h?: number; text?: string } = {}) {
  const kind: Kind = kinds[name]
  const w = size(options.w, kind.size[0])
  const h = size(options.h, kind.size[1])
  // Ids become strings, so 12 and "12" draw the same, and a text of mere spaces counts as empty.
  const at = stage(name, String(id), w, h, (options.text ?? '').trim())
  // The outer size is the one asked for, while the viewBox is the stage's own. Where their
  // proportions differ, a scene fills the frame and is cropped, and a kind marked `whole` keeps
  // SVG's default and is shown entirely.
  return svg`<svg xmlns="http://www.w3.org/2000/svg" width="${w}" height="${h}" viewBox="0 0 ${at.w} ${at.h}"${!kind.whole && ' preserveAspectRatio="xMidYMid slice"'} font-family="${fonts}">`
    + kind.draw(at) + '</svg>'
}
