import vue from '@vitejs/plugin-vue'
import autoImport from 'unplugin-auto-import/vite'
import icons from 'unplugin-icons/vite'
import iconsResolver from 'unplugin-icons/resolver'
import components from 'unplugin-vue-components/vite'
import { readFileSync } from 'node:fs'
import { fileURLToPath } from 'node:url'
import type { Plugin } from 'vite'
import { defineConfig } from 'vitest/config'
import { compiledAhead } from './scripts/compiledAhead.ts'
import { codeLoader } from './scripts/codeLoader.ts'
import { filesInOrder } from './scripts/filesInOrder.ts'
import { ownLayer } from './scripts/ownLayer.ts'
import { staticAddress } from './scripts/staticAddress.ts'
import { rpx } from './scripts/rpx.ts'
import { portal } from './portal/plugin.ts'

/** `npm test` keeps modules between runs. They are made anew when what needs no import line has changed. */
const keptModules: Plugin = {
  name: 'kept-modules',
  configureVitest: ({ experimental_defineCacheKeyGenerator: key }) =>
    key(() => ['auto-imports', 'components'].map(name => readFileSync(`src/${name}.d.ts`, 'utf8')).join()),
}

/** What nearly every page uses needs no import line: Vue, the composables, the helper functions, the shared widgets and the icons. */
const imports = [autoImport({
  imports: ['vue', { from: '@/frame/stack', imports: ['push', 'redirect', 'switchTab'] }],
  dirs: ['./src/composables', './src/common'],
  // A pattern with "!" would have every new file of the client count as one of these.
  dirsScanOptions: { fileFilter: file => !file.endsWith('.test.ts') },
  dts: 'src/auto-imports.d.ts',
  dtsMode: 'overwrite',
  vueTemplate: true,
})].flat()

/** By itself `autoImport` hears of a new function only when its file changes once more. */
const newFiles: Plugin = {
  name: 'new-files',
  hotUpdate({ modules: _, type, ...update }) {
    if (type !== 'update')
      for (const { handleHotUpdate } of imports) if (typeof handleHotUpdate === 'function') handleHotUpdate.call(this, { ...update, modules: [] })
  },
}

export default defineConfig({
  resolve: { alias: { '@': fileURLToPath(new URL('./src', import.meta.url)) } },
  plugins: [
    // Pictures are named by their path under /static, also where a file isn't there yet.
    vue({ template: { transformAssetUrls: false } }),
    imports,
    newFiles,
    components({
      dirs: ['src/components', 'src/pages*/components'],
      dts: 'src/components.d.ts',
      resolvers: [iconsResolver({ enabledCollections: ['ph'] })],
    }),
    icons({ compiler: 'vue3' }),
    keptModules,
    staticAddress(),
    codeLoader(),
    filesInOrder(),
    compiledAhead(),
    portal(),
  ],
  // Components here have no options but their setup, which makes each of them cheaper.
  define: { __VUE_OPTIONS_API__: false },
  css: { postcss: { plugins: [rpx, ownLayer] } },
  // Known from the start, so that the first use of a lazy package doesn't load the page anew.
  optimizeDeps: {
    include: [
      'vue',
      'js-md5',
      'jsqr',
      'leaflet',
      'gcoord',
      'dompurify',
      'marked',
      'mediabunny',
      '@mediabunny/mp3-encoder',
      'vant/es/toast',
      'vant/es/image-preview',
    ],
  },
  build: {
    outDir: process.env.CLIENT_FOLDER,
    target: 'es2022',
    chunkSizeWarningLimit: 900,
    rolldownOptions: {
      checks: { pluginTimings: false },
      output: {
        // The home's first screen comes with the client. The rest of the home is one file, and so is what many pages share, so
        // that a phone waits for few answers.
        codeSplitting: {
          groups: [
            { name: 'client', tags: ['$initial'], priority: 2 },
            { name: 'home', test: /src[\\/]pages[\\/]index[\\/]index[\\/]/, priority: 1 },
            { name: 'shared', minShareCount: 8 },
          ],
        },
      },
    },
  },
  server: { host: '127.0.0.1', port: 5200, watch: { ignored: ['**/.cache/**'] } },
  preview: { host: '127.0.0.1', port: 5200 },
  test: {
    environment: 'happy-dom',
    // Pages come and go at once.
    environmentOptions: { happyDOM: { settings: { device: { prefersReducedMotion: 'reduce' } } } },
    // A busy machine takes its time, above all for the first test of a file, which compiles its pages.
    testTimeout: 180_000,
    include: ['src/**/*.test.ts', 'portal/**/*.test.ts'],
    setupFiles: ['src/testing/setup.ts'],
    env: { TZ: 'Asia/Shanghai' },
  },
})
