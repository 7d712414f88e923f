import { done, script } from './script'

export default script({
  read: {
    /** The update check: nothing newer than this client exists. */
    '': () => ({ update: false, ios_update: false, version: '5.50.20', versionCode: 187, ios_versionCode: 187, android_url: '', ios_url: '', show_note: '' }),
  },
  write: {
    setLog: () => done(),
  },
})
