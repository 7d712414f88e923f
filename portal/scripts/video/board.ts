/*
 * Builds the board of posts with its labels, headings and banner. index filters the posts, turns
 * them into cards and, when nothing is searched for, works in cards of homes for sale. Headings
 * come from the feed's categories and categoryOf, so board and feed sort a post alike.
 */
import { city } from '../../city'
import { offeredFilms, hashtags, placeOf, type Post } from '../../city/media'
import { link, share } from '../../links'
import { author, banner, distText } from '../../rows'
import type { Ask } from '../../script'
import { finds } from '../../shared/finds'
import { categories, categoryOf } from './feed'

export const cate = () => ({
  labels: hashtags.map(name => ({ name, val: name })),
  cates: [{ name: '全部', val: 'all' }, ...Object.entries(categories).map(([val, name]) => ({ name, val }))],
  adSlide: [banner(48, '拍视频 赢看房基金', '/pagesE/activity/svideo/home', 130)],
  puburl: '/pagesD/index/video_pub',
  share: share('/pagesD/index/video_index', 'Norvale小视频', '看看邻居们拍的家'),
})

const postCard = (post: Post) => ({
  type: post.kind,
  url: link.post(post.id),
  thumb: post.thumb,
  title: post.title,
  imgtags: '',
  hname: placeOf(post),
  ...author(post.userId),
  supports: city.likes.count('user_content', post.id),
})

/**
 * The sale must exist for each listing video. Type used tells this card from a post's, which
 * carries the kind of its post.
 */
function saleCard({ saleId, thumb }: typeof city.listingVideos.rows[number]) {
  const sale = city.sales.must(saleId)
  return {
    type: 'used',
    url: link.sale(sale.id),
    topname: '视频看二手房',
    topurl: '/pagesC/index/esf_videos_index',
    thumb,
    isvideo: true,
    title: sale.title,
    address: distText(sale),
    units: sale.layout,
    area: sale.area,
    price: sale.price,
  }
}

/** Posts with a home for sale now and then, unless somebody looks for something. */
export function index(ask: Ask) {
  const { keys } = ask
  const [label, category] = [ask.text('label'), ask.text('cate')]
  // An empty label or category lets every post through. The search words are matched against the
  // title, the place and the nickname of whoever posted.
  const posts = city.posts.where(post =>
    finds(keys, [post.title, placeOf(post), city.users.must(post.userId).nickname])
    && (!label || post.tag === label) && (!category || categoryOf(post) === category))
  const cards = posts.map(postCard)
  if (keys || label || category) return ask.page(cards, card => card)
  const films = offeredFilms()
  const mixed = cards.flatMap((card, place) => {
    // The sixth card of each nine is followed by a sale: places 5, 14 and 23 take films 0, 1 and
    // 2. Once the films run out the posts go on alone.
    const film = place % 9 === 5 ? films[(place - 5) / 9] : undefined
    return film ? [card, saleCard(film)] : [card]
  })
  // Mixing comes before paging, so sale cards count towards a page and no film is repeated on the
  // next one.
  return ask.page<typeof mixed[number], typeof mixed[number]>(mixed, card => card)
}
