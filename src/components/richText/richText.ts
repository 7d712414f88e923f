import DOMPurify from 'dompurify'
import type { Marked } from 'marked'
import { sizeInAddress } from '@/common/sizeInAddress'
import { loadPart } from '@/platform/code'

export interface VideoNode {
  attr: { src: string; poster?: string }
}

// A text can't ask for anything, and can't dress up as the client, whose styles go by classes and `data-v-…`.
const FORBID_TAGS = ['style', 'form', 'input', 'button', 'textarea', 'select', 'audio', 'dialog']
const FORBID_ATTR = ['class', 'id', 'name', 'autoplay', 'popover']

type Source = { html: string; markdown: string }

let marked: Promise<Marked> | undefined

/** What converts Markdown comes with the first text. */
const converter = () => (marked ??= loadPart(() => import('marked')).then(({ Marked }) => new Marked({ breaks: true })))

/** The HTML of a Markdown text, as it comes: whoever draws it makes it harmless. */
export async function fromMarkdown(text: string) {
  return (await converter()).parse(text, { async: false })
}

/** Gives the parts of a Markdown text, one below the other, as HTML. While the text grows, those that are complete aren't converted again. */
function partsReader() {
  let done = { text: '', parts: [] as string[] }

  return async (text: string) => {
    const marked = await converter()
    if (!text.startsWith(done.text)) done = { text: '', parts: [] }
    const tokens = marked.lexer(text.slice(done.text.length))
    // An element may begin in one part and end in another.
    if (tokens.some(({ type }) => type === 'html')) return [marked.parser(marked.lexer(text))]
    const last = Math.max(0, tokens.findLastIndex(({ type }) => type !== 'space'))
    const parts = tokens.map(token => marked.parser([token]))
    done = { text: done.text + tokens.slice(0, last).map(({ raw }) => raw).join(''), parts: [...done.parts, ...parts.slice(0, last)] }
    return [...done.parts, ...parts.slice(last)].filter(Boolean)
  }
}

function harmless(html: string) {
  const text = DOMPurify.sanitize(html, { FORBID_TAGS, FORBID_ATTR, ALLOW_DATA_ATTR: false, RETURN_DOM_FRAGMENT: true }) ?? new DocumentFragment()

  for (const element of text.querySelectorAll<HTMLElement>('[style]')) element.style.position = ''
  for (const picture of text.querySelectorAll('img')) {
    picture.loading = 'lazy'
    // Its room is kept, so that nothing moves while somebody reads.
    const size = picture.hasAttribute('width') ? undefined : sizeInAddress(picture.src)
    if (size) Object.assign(picture, { width: size.w, height: size.h })
  }

  const videos = [...text.querySelectorAll('video')].map(video => {
    const place = document.createElement('div')
    place.dataset.video = ''
    video.replaceWith(place)
    const src = video.getAttribute('src') ?? video.querySelector('source')?.getAttribute('src') ?? ''
    const node: VideoNode = { attr: { src, poster: video.getAttribute('poster') ?? undefined } }
    return { place, node }
  })
  return { text, videos }
}

/** The harmless part of a text in HTML or Markdown. Its videos are taken out: each leaves an empty element in its place. */
export const readRichText = async ({ html, markdown }: Source) => harmless(markdown ? await fromMarkdown(markdown) : html)

/**
 * What can be drawn of a Markdown text that breaks off anywhere: a row of a table comes whole, and the first one together with
 * the line below it; a picture or a link comes whole, too; the mark of a list or a heading waits for its text, and a word in
 * bold is so from its first letter.
 */
function soFar(text: string) {
  const lines = text.split('\n')
  let last = lines.pop() ?? ''
  if (/^\s*(?:\||(?:[-=*+#>]+|\d+\.?)\s*$)/.test(last)) last = ''
  if (!last && lines.at(-1)?.startsWith('|') && !lines.at(-2)?.startsWith('|')) lines.pop()
  last = last.replace(/!?\[[^\]]*(\](\([^)]*)?)?$|!$|\*+$/, '')
  return [...lines, last.split('**').length % 2 ? last : `${last}**`].join('\n')
}

/** Whether a picture that couldn't be had stands in this place, where a substitute has been put. */
const isLost = (there: Node, node: Node) => there instanceof HTMLImageElement && node instanceof HTMLImageElement && there.dataset.lost === node.src
const isVideo = (node: Node) => node instanceof HTMLElement && 'video' in node.dataset

/** Makes the children of a node, from one of them on, like others, and leaves alone what is so already. */
function renew(parent: Node, wanted: Node[], from = 0) {
  wanted.forEach((node, index) => {
    const there = parent.childNodes[from + index]
    if (!there) parent.appendChild(node)
    else if (isVideo(node)) there.replaceWith(node)
    else if (there.isEqualNode(node) || isLost(there, node)) return
    else if (there instanceof Text && node instanceof Text && node.data.startsWith(there.data)) there.appendData(node.data.slice(there.length))
    else if (there instanceof Element && there.cloneNode().isEqualNode(node.cloneNode())) renew(there, [...node.childNodes])
    else there.replaceWith(node)
  })
  while (parent.childNodes.length > from + wanted.length) parent.lastChild?.remove()
}

/** The last words of an HTML text, and what stands around them. */
const lastWords = /^(.*>)([^<>&]*[^<>&\s])((?:<\/\w+>|\s)*)$/s

/** Writes on where a text ends, if more words there are all that is new: they do no harm, and nothing else has to be looked at. */
function writeOn(view: HTMLElement, before: string, now: string) {
  const [, head, words = '', closing = ''] = before.match(lastWords) ?? []
  const [, newHead, newWords = '', newClosing] = now.match(lastWords) ?? []
  if (!head || head !== newHead || closing !== newClosing || !newWords.startsWith(words)) return false
  let element: Element | null = view
  for (let depth = closing.split('<').length; --depth;) element = element?.lastElementChild ?? null
  const text = element?.lastChild
  if (!(text instanceof Text) || text.data !== words) return false
  text.appendData(newWords.slice(words.length))
  return true
}

/** Draws a text, and draws it again when it has changed: what is the same stays, be it a picture, a selection or the place in a wide table. */
export function textDrawer(view: HTMLElement) {
  const partsOf = partsReader()
  let drawn: { html: string; nodes: number; videos: ReturnType<typeof harmless>['videos'] }[] = []

  return async ({ html, markdown, growing }: Source & { growing: boolean }, isOutdated: () => boolean) => {
    // A text that has been written to its end comes once more as a whole.
    if (!markdown && html && html === drawn.map(part => part.html).join('')) return
    const parts = markdown ? await partsOf(growing ? soFar(markdown) : markdown) : [html]
    if (isOutdated()) return
    const changed = parts.findIndex((part, index) => part !== drawn[index]?.html)
    const last = drawn.at(-1)
    const newest = parts.at(-1) ?? ''
    if (last && drawn.length === parts.length && changed === parts.length - 1 && writeOn(view, last.html, newest)) {
      last.html = newest
      return
    }
    const same = drawn.slice(0, changed < 0 ? parts.length : changed)
    const fresh = parts.slice(same.length).map(part => ({ html: part, ...harmless(part) }))
    const nodes = fresh.map(({ text }) => [...text.childNodes])
    renew(view, nodes.flat(), same.reduce((sum, part) => sum + part.nodes, 0))
    drawn = [...same, ...fresh.map(({ html, videos }, index) => ({ html, videos, nodes: nodes[index]?.length ?? 0 }))]
    return drawn.flatMap(({ videos }) => videos)
  }
}
