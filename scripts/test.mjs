import { installChromium, installPackages, must } from './install.mjs'

// Types, lint and tests keep what they know between runs in .cache/.
installPackages()
installChromium()
// The build also writes the declarations that the type check reads.
must('npx', 'vite', 'build')
must('npx', 'vue-tsc', '--noEmit')
must('npx', 'eslint', '.', '--max-warnings', '0', '--cache', '--cache-strategy', 'content', '--cache-location', '.cache/lint')
must('npx', 'vitest', 'run', '--experimental.fsModuleCache', '--experimental.fsModuleCachePath=.cache/tests')
must('npx', 'playwright', 'test')
