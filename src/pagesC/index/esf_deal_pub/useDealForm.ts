/**
 * Holds the form with which a sold home is reported, and sends it to `/used_deal_price.php`. A
 * press on the button goes through `begin`: first the login, then the fields, and only then the
 * upload of the photos and the save. The defaults here stand in until the base reply has come, and
 * the photo limit is read from that reply.
 */
const dealPubBase = {
  pagetitle: '上传成交',
  submitbtn: '确认上传',
  shili_img: '',
  img_max: 3,
  desc: '',
  right_btn1: '立即',
  right_btn2: '咨询',
  chat_url: '',
  wxid: '',
  msgtitle: '',
  msglist: [[{ nickname: '', time: '', desc: '' }]],
  user_group: 3,
}

/** What an agent tells of a home that was sold. */
export function useDealForm() {
  const page = usePage({ visit: { type: 2 } })
  const stackPage = usePageOfStack()
  const form = reactive({ hid: page.number('hid'), hname: page.text('hname'), loudong: '', deal_time: '' })
  const { reply: base, state: record } = useReply('/used_deal_price.php', { ac: 'pub_base' }, dealPubBase)
  // The first photo beyond the limit is still taken.
  const pictures = usePictures({ max: () => base.value.img_max + 1, maxSize: 10, tooBig: () => '图片不能大于10M' })

  // An estate counts as given when it has an id or a typed name of at least 3 characters. The
  // photos come last, so they are asked for once the fields are filled.
  const wrong = () => firstWrong({
    请填写小区名称: form.hid || form.hname.length >= 3,
    请输入成交楼栋: form.loudong.length >= 2,
    请选择成交时间: form.deal_time,
    请至少上传一张图片: pictures.list.length,
  })

  const { submit, state } = useSubmit(async () => {
    const urls = await pictures.upload({ url: '/used_deal_price.php', fields: { act: 'uploadImg' } })
    if (!urls) return
    // The addresses of the photos are joined to one text, such as '/1.jpg|/2.jpg'. A failed upload
    // has already ended the attempt, so no deal is saved without its photos.
    const reply = await ask('/used_deal_price.php', { act: 'pub_save', ...form, pics: urls.join('|') }, outcome)
    if (!tellOutcome(reply, { plain: true, failed: systemError, ms: { success: 3000, refusal: 5000, failed: 5000 } })) return
    page.leave(3500)
    // Just this way out returns true. The bare returns above it leave the form open to another
    // try.
    return true
  }, { busy: '正在保存...', mask: true, once: true })

  function begin() {
    if (!checkLogin()) {
      // What has been filled in is still there after the login.
      stackPage.staysFilled = record.loaded
      return void loggedIn('请登录之后上传成交价信息!', { title: '温馨提示', confirmText: '登录', cancelText: '放弃', cancel: locationBacks })
    }
    const text = wrong()
    if (text) showAlert(text)
    else submit()
  }

  return { form, base, pictures, submission: { submit: begin, state, record } }
}
