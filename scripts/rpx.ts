import type { Plugin } from 'postcss'

/** The unit rpx is 1/750 of the client's width, whatever the window is. */
export const rpx: Plugin = {
  postcssPlugin: 'rpx',
  Declaration(declaration) {
    if (declaration.value.includes('rpx')) {
      declaration.value = declaration.value.replace(/(-?[\d.]+)rpx\b/g, (_, n: string) => `${+(+n / 7.5).toFixed(4)}cqw`)
    }
  },
}
