// Without the package's own icons: whenever a font is declared, the phone lays out anew all that it shows.
import 'vant/es/style/base.css'
import 'vant/es/popup/index.css'
import 'vant/es/toast/index.css'
import './toast.css'

export { closeToast, showToast } from 'vant/es/toast'
