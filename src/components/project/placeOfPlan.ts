interface Size {
  width: number
  height: number
}

/** The room that a building's label takes, to the right and below its place. */
const label = { width: 60, height: 30 }

/**
 * Where a site plan goes so that a building on it is seen: its corner in the frame, from the place `now`. The plan moves no
 * more than it has to, and never leaves an edge of the frame bare.
 */
export function placeOfPlan({ pos_x, pos_y }: { pos_x: number; pos_y: number }, plan: Size, frame: Size, now: { x: number; y: number }) {
  let { x, y } = now
  const right = pos_x + label.width + now.x
  if (right < label.width) x += (frame.width + label.width) / 2
  if (right > frame.width) x = frame.width - plan.width
  if (pos_y - 60 < Math.abs(now.y)) y = 140 - pos_y
  if (pos_y + label.height > frame.height) y = -pos_y / 2

  /** Where that leaves the label cut off, it goes to the middle. */
  const settle = (place: number, at: number, size: number, whole: number, room: number) => {
    const within = (value: number) => Math.min(0, Math.max(room - whole, value))
    const start = at + within(place)
    return start < 0 || start + size > room ? within((room - size) / 2 - at) : within(place)
  }
  return {
    x: settle(x, pos_x, label.width, plan.width, frame.width),
    y: settle(y, pos_y, label.height, plan.height, frame.height),
  }
}
