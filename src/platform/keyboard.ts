import { readonly, ref } from 'vue'

const height = ref(globalThis.visualViewport?.height ?? innerHeight)
globalThis.visualViewport?.addEventListener('resize', () => (height.value = visualViewport?.height ?? innerHeight))

/** How much of the window the phone's keyboard leaves, in px. */
export const heightAboveKeyboard = readonly(height)
