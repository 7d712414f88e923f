import type { Fields } from '@/platform/http'
import type { UploadRules } from '@/common/upload'

/** What the portal says in the form for a deal. */
const dealBase = alsoNamed(
  {
    pagetitle: '',
    submitbtn: '确认上传',
    /** A picture of what is wanted. */
    shili_img: '',
    img_max: 3,
    desc: '',
    /** The account that a touch on the rules copies. */
    wxid: '',
    right_btn1: '立即',
    right_btn2: '咨询',
    chat_url: '',
    msgtitle: '',
    msglist: [[{ nickname: '', time: '', desc: '' }]],
    msgInterval: 2000,
    msgDuration: 500,
    /** Of a deal at second hand only an agent tells. */
    user_group: 3,
    /** Which fields there are for a new home. */
    loudongshow: true,
    avershow: true,
    timeshow: true,
  },
  {
    pagetitle: ['pageTitle'], submitbtn: ['btn'], img_max: ['max_num'], desc: ['nodes'], right_btn1: ['pub3'], right_btn2: ['pub4'],
    chat_url: ['pub_wx_url'], msgtitle: ['msgTitle'], msglist: ['msgList'],
  },
)

export interface DealFormOptions {
  script: string
  /** The read that has the form's words. */
  read: string
  /** What the form is called before that comes. */
  title: string
  /** How many photos are taken beyond the limit that the portal tells. */
  beyond?: number
  /** What of an upload's reply counts. */
  take?: UploadRules['take']
  /** What the form can't be sent without, by what the user reads of it. */
  wrong: (photos: string[]) => Record<string, unknown>
  /** What is sent, with the addresses of the photos. */
  save: (photos: string[]) => Fields
  /** How long a success is told, and when the page leaves after it, in ms. */
  told: number
  leaves: number
}

/** The form in which one tells of a deal and shows photos of its contract, for `<deal-form>`. */
export function useDealForm({ script, read, title, beyond = 0, take, wrong, save, told, leaves }: DealFormOptions) {
  const { leave } = usePageTools()
  const { reply: base, state: record } = useReply(script, { ac: read }, { ...dealBase, pagetitle: title })
  const pictures = usePictures({ max: () => base.value.img_max + beyond, maxSize: 10, tooBig: () => '图片不能大于10M' })

  const submission = useSubmit(async () => {
    const text = firstWrong(wrong(pictures.list))
    if (text) return showAlert(text)
    const photos = await pictures.upload({ url: script, fields: { act: 'uploadImg' }, take })
    if (!photos) return
    const reply = await ask(script, save(photos), outcome)
    if (!tellOutcome(reply, { plain: true, failed: systemError, ms: { success: told, refusal: 5000, failed: 5000 } })) return
    leave(leaves)
    return true
  }, { busy: '正在保存...', mask: true, once: true })

  return reactive({ base, record, pictures, ...submission })
}

export type DealForm = ReturnType<typeof useDealForm>
