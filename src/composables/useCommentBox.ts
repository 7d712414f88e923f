import { ask, outcome } from '@/common/ask'
import { commentRequest, commentRules, noTarget, type CommentRules, type CommentScript, type CommentTarget } from '@/common/comments'
import { loggedIn } from '@/common/login'
import { showToastNone, systemError, tellOutcome } from '@/common/messages'
import type { Fields } from '@/platform/http'
import { showLoading } from '@/platform/toast'
import { useBoxForm } from './useBoxForm'
import { usePageTimers } from './usePageTimers'
import { usePictures } from './usePictures'

type Answer<Shape> = typeof outcome & Shape

export interface CommentBoxOptions<Shape> extends Partial<CommentRules> {
  /** The script's keys of what is commented, or answered. */
  object: (target: CommentTarget) => Fields
  /** What the page reads of an answer beside its outcome. */
  shape?: Shape
  /** What somebody is asked who isn't logged in. */
  loginText?: string
  /** What the user reads after a success, in place of the server's own words. */
  success?: string
  /** What the user reads when no answer came. */
  failed?: string
  /** Called right after a comment has been sent. */
  onSend?: () => void
  /** For how long the user reads the answer, in ms. */
  readFor?: number
  /** The same after a success, where that differs. */
  successFor?: number
  /** How long after a success the box closes, which drops its text; 1500 ms by default. */
  closeAfter?: number
  /** Called with every answer, at once. */
  onAnswer?: (answer: Answer<Shape>, target: CommentTarget) => void
  /** Called after a success, when the box closes. */
  onPublished?: (answer: Answer<Shape>, target: CommentTarget) => void
}

/** Writes comments and replies: the state of a `<comment-box>`, or of a field that a page draws itself. */
export function useCommentBox<Shape extends object = object>(script: CommentScript, options: CommentBoxOptions<Shape>) {
  const {
    object,
    shape,
    readFor = 1500,
    successFor = readFor,
    closeAfter = 1500,
    loginText = '登录之后才能进行评论,是否立即登录?',
    success,
    failed = systemError,
    onSend,
    onAnswer,
    onPublished,
    ...own
  } = options
  const rules = commentRules(script, own)
  const { after } = usePageTimers()
  const pictures = usePictures({ max: rules.pictures })
  const state = reactive({
    show: false,
    text: '',
    /** What the next comment answers. It stays until another target is taken. */
    target: noTarget,
  })
  /** The portal decides whether somebody may write who isn't logged in. */
  let forAll = false

  const mayWrite = () => forAll || loggedIn(loginText)

  function close() {
    pictures.clear()
    Object.assign(state, { show: false, text: '' })
  }

  /** Opens the box for another target, or again for the last one. `anybody` may do so without the login. */
  function open(target = state.target, anybody = false) {
    forAll = anybody
    if (!mayWrite()) return
    // One that is still open begins anew.
    close()
    Object.assign(state, { target, show: true })
  }

  async function send(content: string, target: CommentTarget) {
    const photos = target.comment ? [] : await pictures.upload()
    if (!photos) return false
    const asked = ask(script, commentRequest(rules, object(target), target, content, photos), { ...outcome, ...shape } as Answer<Shape>)
    onSend?.()
    return asked
  }

  const { submit, state: sending } = useBoxForm({ shown: () => state.show, close, stays: closeAfter }, async () => {
    const { text, target } = state
    if (!mayWrite()) return
    if (text.length < rules.min) return showToastNone(rules.tooShort, readFor)
    if (text.length > rules.max) return showToastNone(rules.tooLong, readFor)

    const hide = showLoading('提交中...', { mask: true })
    const answer = await send(text, target)
    hide()
    const published = tellOutcome(answer, { success, failed, ms: { success: successFor, refusal: readFor, failed: readFor } })
    if (answer) onAnswer?.(answer, target)
    if (published) after(closeAfter, () => onPublished?.(answer, target))
    return published
  })

  return reactive({
    ...toRefs(state),
    /** A comment is on its way, or has been published and the box is about to close. */
    sending: toRef(sending, 'busy'),
    pictures,
    /** New comments take pictures, replies don't. */
    withPictures: computed(() => rules.pictures > 0 && !state.target.comment),
    hint: computed(() => state.target.hint ?? (state.target.nickname ? `回复 @${state.target.nickname}:` : '说点什么吧...')),
    open,
    close,
    submit,
  })
}

export type CommentBoxState = ReturnType<typeof useCommentBox>
