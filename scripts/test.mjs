import { installChromium, installPackages, must, mustAll } from './install.mjs'
import './ownPortal.mjs'

// Types, lint and tests keep what they know between runs in .cache/.
installPackages()
installChromium()
// The build also writes the declarations that the type check reads.
must('npx', 'vite', 'build', '--logLevel', 'warn')
await mustAll(
  ['npx', 'vue-tsc', '--noEmit'],
  ['npx', 'eslint', '.', '--max-warnings', '0', '--cache', '--cache-strategy', 'content', '--cache-location', '.cache/lint'],
  ['npx', 'vitest', 'run', '--experimental.fsModuleCache', '--experimental.fsModuleCachePath=.cache/tests'],
)
must('npx', 'playwright', 'test')
