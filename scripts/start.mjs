import { installPackages } from './install.mjs'

installPackages()

// npm, ended by its id, ends the shell in between and nothing below it.
const starter = process.ppid
setInterval(() => process.ppid !== starter && process.exit(), 300).unref()

await import('../node_modules/vite/bin/vite.js')
