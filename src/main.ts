/*
 * Keeps the statically imported home under its route before the app starts and mounts, so that
 * `loadPage` has it at once.
 */
import { createApp } from 'vue'
import App from './App.vue'
import { startApp } from './app'
import { keepPage } from './pages'
import Home from './pages/index/index.vue'
import './styles/tokens.css'
import './styles/base.css'
import './styles/buttons.css'

keepPage('pages/index/index', Home)
startApp()
createApp(App).mount('#app')
