import { installChromium, installPackages, must } from './install.mjs'

installPackages()
installChromium()
// The build also writes the declarations that the type check reads.
must('npx', 'vite', 'build')
must('npx', 'vue-tsc', '--noEmit')
must('npx', 'eslint', '.', '--max-warnings', '0')
must('npx', 'vitest', 'run')
must('npx', 'playwright', 'test')
