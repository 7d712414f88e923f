/** The client's column: the whole window on a phone, a phone-wide part of it on a desktop. Sheets and messages are drawn into it. */
export const column = () => document.getElementById('phone') ?? document.body

/** An element's place within the column. */
export function placeOf(element: Element) {
  const { left, top } = column().getBoundingClientRect()
  const box = element.getBoundingClientRect()
  return { left: box.left - left, top: box.top - top, right: box.right - left, bottom: box.bottom - top, width: box.width, height: box.height }
}

/** On many phones the column is 411.43 px wide or the like, and `clientWidth` knows only whole ones: after ten slides that is a step too far. */
export const exactWidth = (element: Element | null) => element?.getBoundingClientRect().width ?? 0

/** A finger's or the mouse's place within the column. */
export function fingerOf(event: TouchEvent | MouseEvent) {
  const { left, top } = column().getBoundingClientRect()
  const finger = 'touches' in event ? (event.touches[0] ?? event.changedTouches[0]) : event
  return { x: (finger?.clientX ?? left) - left, y: (finger?.clientY ?? top) - top }
}
