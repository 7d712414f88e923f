import type { Plugin } from 'postcss'

/**
 * What stays in place over a page gets a layer of its own. Browsers draw several of them together else, as one large layer
 * with holes, and a finger that comes down in a hole has to wait for the page's script before anything scrolls.
 */
export const ownLayer: Plugin = {
  postcssPlugin: 'own-layer',
  Declaration: {
    position(declaration) {
      if (
        declaration.value === 'fixed'
        && !declaration.parent?.some(({ type, ...other }) => type === 'decl' && 'prop' in other && other.prop === 'will-change')
      )
        declaration.cloneAfter({ prop: 'will-change', value: 'opacity' })
    },
  },
}
