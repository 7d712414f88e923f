/*
 * Lists a project's films from three tables as one feed, newest first. Each source is first
 * brought to a common shape with its own time, link, type and date text; then the merged rows are
 * sorted, paged and given their comment and like counts.
 */
import { city } from '../../city'
import { day, minute } from '../../city/time'
import { link, share } from '../../links'
import type { Ask } from '../../script'
import { commentTotal } from '../../shared/comments'
import { page, projectOf } from './facts'

/** Everything that moves: the live room that is on air, if any, the project's own videos, and those of users. */
export function detail_video_lists(ask: Ask) {
  const project = projectOf(ask)
  const its = ({ projectId }: { projectId: number }) => projectId === project.id
  // about names the kind under which comments and likes are counted, so it has to travel with the
  // row: an id alone does not tell which table it came from. The const assertions keep the three
  // names as literal types. A post needs more than 5000 plays for 【热门】; exactly 5000 is not
  // enough.
  const rows = [
    ...city.lives
      .where(live => its(live) && live.state === 'living')
      .map(live => ({ row: live, time: live.start, type: 3, url: link.live(live.id), svtext: '', pub_date: minute(live.start), about: 'user_live' as const })),
    ...city.videos
      .where(its)
      .map(video => ({
        row: video,
        time: video.time,
        type: 1,
        url: link.video(video.id),
        svtext: '',
        pub_date: day(video.time),
        about: 'article_video' as const,
      })),
    ...city.posts
      .where(post => its(post) && post.kind === 'video')
      .map(post => ({
        row: post,
        time: post.time,
        type: 2,
        url: link.post(post.id),
        svtext: post.plays > 5000 ? '【热门】' : '',
        pub_date: day(post.time),
        about: 'user_content' as const,
      })),
  ]
  // Sorting runs over the merged rows before paging, so a newer post can stand above an older
  // video.
  return {
    ...ask.page(rows.sort((a, b) => b.time - a.time), ({ row: { id, thumb, title }, type, url, svtext, pub_date, about }) => ({
      type, id, url, thumb, title, svtext, pub_date,
      commentCount: commentTotal(about, id),
      supportCount: city.likes.count(about, id),
    })),
    share: share(page('house_video', project), `${project.name}视频/直播`, '样板间、工地、周边，一次看全', project.thumb),
  }
}
