import { city } from '../city'
import { hashtags, tagOf } from '../city/media'
import { cover } from '../photo'
import { done, refused, script } from '../script'
import { aiSummary } from '../shared/aiSummary'
import { cate, index } from './video/board'
import { categories, setHits, swDetails } from './video/feed'

export default script({
  read: {
    cate,
    index,
    swDetails,
    setHits,
    video_topic: () => ({
      topic: hashtags.map((name, place) => ({ id: place + 1, name, inCount: city.posts.where(post => tagOf(post) === name).length })),
      cates: Object.entries(categories).map(([val, name]) => ({ name, val })),
    }),
  },
  write: {
    getAiSummary: (ask) => {
      const film = city.videos.get(ask.number('id')) ?? city.posts.get(ask.number('id'))
      return film ? done('', { data: aiSummary(film.title) }) : refused('该视频已删除')
    },
  },
  upload: {
    /** Somebody who isn't logged in posts as the first resident. */
    pubVideo: ({ user, file, text, number }) => {
      if (!file?.type.startsWith('video/')) return refused('请选择一段视频')
      const userId = user?.id ?? 1
      const title = text('content').trim()
      const tag = hashtags[number('tid') - 1]
      city.posts.add({
        userId,
        projectId: city.projects.get(number('hid'))?.id ?? 0,
        kind: 'video',
        title,
        text: tag ? `${title}#${tag}` : title,
        thumb: cover('video', file.id, userId, { w: 600, h: 800 }),
        photos: [],
        seconds: Math.round(number('duration')),
        film: file.url,
        plays: 0,
        time: Date.now(),
      })
      return done('发布成功')
    },
  },
})
