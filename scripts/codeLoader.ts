import { existsSync } from 'node:fs'
import type { Plugin } from 'vite'

/** The build wraps each import of further code in a function of its own. This one takes its place: see `importCode`. */
export function codeLoader(): Plugin {
  let replaced = false
  return {
    name: 'code-loader',
    enforce: 'pre',
    // It names the files that an import needs, but for the imported one itself.
    config: () => ({
      build: { modulePreload: { resolveDependencies: (file, others, { hostType }) => (hostType === 'js' ? [...new Set([file, ...others])] : others) } },
    }),
    load(id) {
      if (id !== '\0vite/preload-helper.js') return
      replaced = true
      return "export { importCode as __vitePreload } from '/src/platform/code.ts'"
    },
    generateBundle() {
      if (!replaced) this.error('The build tool loads further code by itself again, so pages that could not be had never come')
    },
    /** Files whose names tell their content are kept, as docs/production.md asks every server to have it. */
    configurePreviewServer({ middlewares, config }) {
      middlewares.use('/assets', ({ url }, response, next) => {
        if (existsSync(`${config.build.outDir}/assets${url}`)) {
          response.removeHeader('vary')
          response.setHeader('cache-control', 'max-age=31536000, immutable')
        }
        next()
      })
    },
  }
}
