/*
 * Connects the requests of the video section to the board and the feed, and adds the topics, the
 * summary and the upload of a film.
 */
import { city } from '../city'
import { hashtags } from '../city/media'
import { done, refused, script } from '../script'
import { aiSummary } from '../shared/aiSummary'
import { placeIn, publishFilm } from '../shared/posts'
import { cate, index } from './video/board'
import { categories, setHits, swDetails } from './video/feed'

export default script({
  read: {
    cate,
    index,
    swDetails,
    setHits,
    // Topic ids are places in hashtags counted from 1, and pubVideo turns them back by subtracting
    // 1.
    video_topic: () => ({
      topic: hashtags.map((name, place) => ({ id: place + 1, name, inCount: city.posts.where(post => post.tag === name).length })),
      cates: Object.entries(categories).map(([val, name]) => ({ name, val })),
    }),
  },
  write: {
    getAiSummary: ask => {
      // Videos are searched before posts, so an id found in both means the video.
      const film = city.videos.get(ask.number('id')) ?? city.posts.get(ask.number('id'))
      return film ? done('', { data: aiSummary(film.title) }) : refused('该视频已删除')
    },
  },
  upload: {
    pubVideo: ask => {
      const category = ask.text('cate')
      // A tid of 0 or beyond the list gives an empty tag. An unknown category is stored empty,
      // which leaves categoryOf to judge by the title.
      return publishFilm(ask, {
        title: ask.text('content').trim(),
        tag: hashtags[ask.number('tid') - 1] ?? '',
        category: Object.hasOwn(categories, category) ? category : '',
        projectId: placeIn(ask),
      })
    },
  },
})
