import { city } from '../../city'
import { renovationTags } from '../../city/diaries'
import { hashtags } from '../../city/media'
import { consultantOf } from '../../city/people'
import { cover } from '../../photo'
import { done, refused, type Ask } from '../../script'

/** A consultant posts for the project (`ctype` 9); everybody else says first what it is about. */
const CONSULTANT = 9
const option = (name: string) => ({ name, value: name, checked: false })
const channels = [{ name: '看房', value: 'house', labels: hashtags }, { name: '装修', value: 'home', labels: renovationTags }]

export function base(ask: Ask) {
  const ofConsultant = ask.number('ctype') === CONSULTANT
  return {
    channels: ofConsultant ? [] : channels.map(({ name, value }, index) => ({ name, value, checked: index === 0 })),
    labels: ofConsultant ? hashtags.map(option) : channels.map(({ value, labels }) => ({ value, data: labels.map(option) })),
    tips: '请发布真实拍摄的内容，含联系方式或虚假信息的动态会被隐藏。',
    pressquality: 80,
    videoSizeLimit: 60,
    vcompressed: true,
  }
}

function publish(ask: Ask, media: { kind: 'photos' | 'video', photos: string[], film: string, thumb: string, seconds: number }) {
  const content = ask.text('content').trim()
  if (content.length < 4) return refused('内容太短了')
  const { id } = ask.member
  const place = ask.number('hid')
  const isKnown = city.projects.get(place) ?? city.estates.get(place)
  const label = ask.text('label')
  city.posts.add({
    ...media,
    userId: id,
    projectId: consultantOf(id)?.projectId ?? (isKnown ? place : 0),
    title: content,
    text: `${content}${label && `#${label}`}`,
    plays: 0,
    time: Date.now(),
  })
  return done('发布成功')
}

export function pubContent(ask: Ask) {
  const photos = ask.text('photos').split('|').filter(Boolean)
  const [thumb] = photos
  return thumb ? publish(ask, { kind: 'photos', photos, film: '', thumb, seconds: 0 }) : refused('请至少上传1张图片')
}

export function pubVideo(ask: Ask) {
  const { member, file } = ask
  if (!file?.type.startsWith('video/')) return refused('请选择一段视频')
  return publish(ask, { kind: 'video', photos: [], film: file.url, thumb: cover('video', file.id, member.id, { w: 720, h: 960 }), seconds: Math.round(ask.number('duration')) })
}
