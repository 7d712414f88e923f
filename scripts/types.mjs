import { rmSync } from 'node:fs'
import { installPackages, must } from './install.mjs'

installPackages()
const { createServer } = await import('vite')
// The client's plugins declare what needs no import line whenever they start. The components' one does so only where no file is there yet.
rmSync('src/components.d.ts', { force: true })
const server = await createServer({ logLevel: 'error', server: { middlewareMode: true, hmr: false, ws: false, watch: null } })
await server.close()
must('npx', 'vue-tsc', '--noEmit')
