import { installChromium, installPackages, must, mustAll } from './install.mjs'
import './ownPortal.mjs'

// `npm test` runs everything, `npm test -- chat` only the browser tests in files with that word. Types, lint and tests keep what
// they know between runs in .cache/.
const named = process.argv.slice(2)
installPackages()
installChromium()
// The build also writes the declarations that the type check reads.
must('npx', 'vite', 'build', '--logLevel', 'warn')
if (!named.length) await mustAll(
  ['npx', 'vue-tsc', '--noEmit'],
  ['npx', 'eslint', '.', '--max-warnings', '0', '--cache', '--cache-strategy', 'content', '--cache-location', '.cache/lint'],
  ['npx', 'vitest', 'run', '--experimental.fsModuleCache', '--experimental.fsModuleCachePath=.cache/tests'],
)
must('npx', 'playwright', 'test', ...named)
