/** Lets a field with `field-sizing: content` grow with its text also where the browser doesn't know that yet. */
export function useGrowingField(field: Readonly<Ref<HTMLTextAreaElement | null>>, text: () => string) {
  if (CSS.supports('field-sizing', 'content')) return
  watchPostEffect(() => {
    if (!field.value) return
    text()
    const { style } = field.value
    style.height = 'auto'
    // A field that isn't drawn has no height to take.
    if (field.value.scrollHeight) style.height = `${field.value.scrollHeight}px`
  })
}
