/** A piece of a page; anything else that a template gets is text and is escaped. */
export class Html {
  constructor(readonly text: string) {}
}

type Value = string | number | Html | Value[]

const write = (value: Value): string =>
  value instanceof Html ? value.text
    : Array.isArray(value) ? value.map(write).join('')
      : String(value).replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`)

export const html = (parts: TemplateStringsArray, ...values: Value[]) =>
  new Html(String.raw({ raw: parts }, ...values.map(write)))

const style = `
  body { margin: 0 auto; max-width: 760px; padding: 16px; font: 16px/1.6 system-ui, sans-serif; color: #333; background: #f6f7f9 }
  h1 { font-size: 22px } h2 { margin: 0 0 8px; font-size: 17px }
  section { margin: 0 0 16px; padding: 16px; border-radius: 12px; background: #fff }
  img { max-width: 100%; border-radius: 8px }
  label { display: block; margin: 8px 0 }
  input, select { box-sizing: border-box; width: 100%; min-height: 44px; padding: 8px 12px; border: 1px solid #d5d8de; border-radius: 8px; font: inherit }
  button { min-height: 44px; padding: 8px 20px; border: 0; border-radius: 22px; background: #fd5f4c; color: #fff; font: inherit }
  table { width: 100%; border-collapse: collapse } td, th { padding: 6px 4px; border-bottom: 1px solid #eee; text-align: left }
  a { display: inline-block; padding: 8px 0; color: #e04a38; text-decoration: none }
  output { color: #22936a }
`

export const page = (title: string, body: Html) => new Response(
  `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><link rel="icon" href="/static/img/logoc.png">${
    html`<title>${title}</title><style>${new Html(style)}</style><body>${body}`.text}`,
  { headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' } },
)
