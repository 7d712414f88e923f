/*
 * Supplies the form for writing a post and takes in what is sent from it, as photos or as a film.
 * Both ways of posting pass through written, which checks the text and settles the project, before
 * the shared post helpers store anything.
 */
import { renovationTags } from '../../city/diaries'
import { hashtags } from '../../city/media'
import { consultantOf } from '../../city/people'
import { CONSULTANT } from '../../city/users'
import { done, Refusal, refused, type Ask } from '../../script'
import { placeIn, publish, publishFilm } from '../../shared/posts'

const option = (name: string) => ({ name, value: name, checked: false })
/**
 * The first channel is the one that base marks as checked.
 */
const channels = [{ name: '看房', value: 'house', labels: hashtags }, { name: '装修', value: 'home', labels: renovationTags }]

/** A consultant posts for the project, and `ctype` is that group; everybody else says first what it is about. */
export function base(ask: Ask) {
  // The shape of labels depends on this: a consultant gets one flat list of options, everybody
  // else one group of options for each channel.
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

/**
 * Throws on a text under 4 characters after trimming, so neither caller goes on to publish. A
 * consultant's own project wins over the place named in the request.
 */
function written(ask: Ask) {
  const title = ask.text('content').trim()
  if (title.length < 4) throw new Refusal('内容太短了')
  return { title, tag: ask.text('label'), projectId: consultantOf(ask.member.id)?.projectId ?? placeIn(ask) }
}

export function pubContent(ask: Ask) {
  const photos = ask.photos()
  const [thumb] = photos
  // Checked before the text, so a post that lacks both hears about the photo first. The first
  // photo becomes the thumb.
  if (!thumb) return refused('请至少上传1张图片')
  publish(ask, { ...written(ask), photos, thumb })
  return done('发布成功')
}

export const pubVideo = (ask: Ask) => publishFilm(ask, written(ask))
