import { emitter } from '../frame/emitter'

/** Whether the phone has a network; `change` tells when it has lost it or found one again. */
export const connection = Object.assign(emitter<{ change: boolean }>(), { isUp: () => navigator.onLine })

for (const name of ['online', 'offline']) window.addEventListener(name, () => connection.emit('change', connection.isUp()))
