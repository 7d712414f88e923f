import { defineConfig } from '@playwright/test'
import './scripts/ownPortal.mjs'

const port = Number(process.env.PORT ?? 5290)
// Portals live in the city's time, and browsers too.
process.env.TZ = 'Asia/Shanghai'

export default defineConfig({
  testDir: 'tests',
  outputDir: 'test-results',
  fullyParallel: true,
  workers: 4,
  // Four browsers and the portal share one machine, where a moment can be too short.
  retries: process.env.CI ? 2 : 0,
  // A busy machine takes its time.
  timeout: 60_000,
  expect: { timeout: 10_000 },
  reporter: 'list',
  use: {
    baseURL: `http://127.0.0.1:${port}`,
    viewport: { width: 375, height: 812 },
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    timezoneId: 'Asia/Shanghai',
    trace: 'retain-on-failure',
    // Pages come and go at once: while one slides, touches don't count.
    contextOptions: { reducedMotion: 'reduce' },
    launchOptions: {
      executablePath: process.env.CHROMIUM,
      args: ['--disable-gpu', '--disable-background-networking', '--disable-component-update', '--disable-sync', '--no-first-run'],
    },
  },
  webServer: { command: `npx vite preview --port ${port} --strictPort --bypass-lock`, url: `http://127.0.0.1:${port}`, reuseExistingServer: false },
})
