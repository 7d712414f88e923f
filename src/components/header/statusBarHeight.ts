import { onMounted, ref } from 'vue'

/** The height of the phone's status bar in px; 0 while the phone doesn't know it yet, which some do only after a moment. */
export function useStatusBarHeight() {
  const height = ref(getStatusBarHeight())
  onMounted(() => height.value || waitStatusBarHeight(measured => (height.value = measured)))
  return height
}
