import { createApp } from 'vue'
import App from './App.vue'
import { startApp } from './app'
import './styles/tokens.css'
import './styles/base.css'

startApp()
createApp(App).mount('#app')
