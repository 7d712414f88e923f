import type { Plugin } from 'vite'

/** Pages name pictures and sounds by their path, `/static/…`. This puts the address in its place that VITE_STATIC_URL gives them. */
export function staticAddress(): Plugin {
  let address = ''
  let base = ''
  return {
    name: 'static-address',
    enforce: 'pre',
    configResolved: config =>
      void ({
        base,
        env: { VITE_STATIC_URL: address },
      } = config),
    transform: (code, id) =>
      address !== '/static' && id.includes('/src/') && !id.includes('/node_modules/')
        ? { code: code.replace(/(?<=["'`(])\/static(?=\/)/g, address), map: null }
        : undefined,
    transformIndexHtml: { order: 'post', handler: html => html.replaceAll(`"${base}static/`, `"${address}/`) },
  }
}
