import DOMPurify from 'dompurify'

export interface VideoNode {
  attr: { src: string; poster?: string }
}

// A text can't ask for anything, and can't dress up as the client.
const FORBID_TAGS = ['style', 'form', 'input', 'button', 'textarea', 'select', 'audio', 'dialog']
const FORBID_ATTR = ['class', 'id', 'name', 'autoplay', 'popover']

async function fromMarkdown(text: string) {
  const { marked } = await import('marked')
  return marked.parse(text, { breaks: true })
}

/** The harmless part of a text in HTML or Markdown. Its videos are taken out: each leaves an empty element in its place. */
export async function readRichText({ html, markdown }: { html: string; markdown: string }) {
  const source = markdown ? await fromMarkdown(markdown) : html
  const text = DOMPurify.sanitize(source, { FORBID_TAGS, FORBID_ATTR, RETURN_DOM_FRAGMENT: true }) ?? new DocumentFragment()

  for (const element of text.querySelectorAll<HTMLElement>('[style]')) element.style.position = ''
  for (const picture of text.querySelectorAll('img')) picture.loading = 'lazy'

  const videos = [...text.querySelectorAll('video')].map(video => {
    const place = document.createElement('div')
    video.replaceWith(place)
    const src = video.getAttribute('src') ?? video.querySelector('source')?.getAttribute('src') ?? ''
    const node: VideoNode = { attr: { src, poster: video.getAttribute('poster') ?? undefined } }
    return { place, node }
  })
  return { text, videos }
}
