import { installChromium, installPackages, must } from './install.mjs'

installPackages()
installChromium()
must('npx', 'vue-tsc', '--noEmit')
must('npx', 'eslint', '.', '--max-warnings', '0')
must('npx', 'vitest', 'run')
must('npx', 'vite', 'build')
must('npx', 'playwright', 'test')
