import { createApp } from 'vue'
import App from './App.vue'
import { startApp } from './app'
import { followCode } from './platform/code'
import './styles/tokens.css'
import './styles/base.css'
import './styles/buttons.css'

followCode(import.meta.url)
startApp()
createApp(App).mount('#app')
