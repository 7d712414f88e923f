/** A piece of a page; anything else that a template gets is text and is escaped. */
export class Html {
  /**
   * Goes into a page exactly as it is, so only finished markup may be wrapped here; typed text
   * belongs in a template as a plain string.
   */
  constructor(readonly text: string) {}
}

/**
 * Arrays may nest, so a list of rows can stand in a template. Null, undefined and booleans aren't
 * accepted: for something absent a caller gives ''.
 */
type Value = string | number | Html | Value[]

/**
 * Escapes by type: a list is written member by member and joined without commas, so strings inside
 * it are escaped too. As quotes are replaced as well (`"` becomes `&#34;`), a value can also stand
 * in a quoted attribute.
 */
const write = (value: Value): string =>
  value instanceof Html ? value.text
    : Array.isArray(value) ? value.map(write).join('')
      : String(value).replace(/[&<>"']/g, sign => `&#${sign.charCodeAt(0)};`)

/**
 * The result is an Html again, so a template inside another isn't escaped twice.
 */
export const html = (parts: TemplateStringsArray, ...values: Value[]) =>
  new Html(String.raw({ raw: parts }, ...values.map(write)))

/** What somebody has typed, for a place where HTML is drawn. */
export const asTyped = (text: string) => html`${text}`.text.replace(/\r?\n/g, '<br>')

/**
 * Has to enter the page as Html: a style element doesn't decode character references, so an
 * escaped `>` or quote would break these rules.
 */
const style = `
  *, ::before, ::after { box-sizing: border-box }
  body { margin: 0 auto; max-width: 760px; padding: 16px; font: 15px/1.6 -apple-system, 'PingFang SC', 'Noto Sans SC', 'Noto Sans CJK SC', 'Microsoft YaHei', sans-serif; color: #1f2329; background: #f5f6f8; -webkit-text-size-adjust: 100% }
  h1 { margin: 8px 0 16px; font-size: 22px } h2 { margin: 0 0 8px; font-size: 17px }
  section { margin: 0 0 12px; padding: 16px; border-radius: 12px; background: #fff }
  section > :first-child, form > p { margin-top: 0 } section > :last-child, form > :is(p, label:last-child) { margin-bottom: 0 }
  img { max-width: 100%; border-radius: 8px }
  label { display: block; margin: 0 0 12px; color: #4b525d; font-size: 13px }
  input, select { width: 100%; min-height: 44px; margin-top: 4px; padding: 8px 12px; border: 1px solid #d5d8de; border-radius: 8px; background: #fff; color: #1f2329; font: inherit; font-size: 16px; text-overflow: ellipsis }
  button { min-height: 44px; margin: 0 4px 4px 0; padding: 8px 20px; border: 0; border-radius: 22px; background: #cf2f22; color: #fff; font: inherit; font-weight: 600; cursor: pointer }
  button[name='start'] { background: #fff1ee; color: #cf2f22 }
  table { width: 100%; border-collapse: collapse } td, th { padding: 8px 8px 8px 0; border-bottom: 1px solid #eef0f3; text-align: left } tr:last-child td { border: 0 }
  a { display: inline-block; padding: 8px 0; color: #cf2f22; text-decoration: none }
  output { color: #0b7f54 }
`

/**
 * The title is escaped as text, while the body must already be Html.
 */
export const page = (title: string, body: Html) => new Response(
  `<!doctype html><html lang="zh-CN"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><link rel="icon" href="/static/img/logoc.png">${
    html`<title>${title}</title><style>${new Html(style)}</style><body>${body}`.text}`,
  { headers: { 'content-type': 'text/html; charset=utf-8', 'cache-control': 'no-store' } },
)
