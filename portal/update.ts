import { done, script } from './script'

export default script({
  write: {
    setLog: () => done(),
  },
})
