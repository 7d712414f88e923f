/** What a wheel shows: a prize a sector, in this order from the top. */
interface Prize {
  name: string
  image?: HTMLImageElement
}

export interface WheelLook {
  outerCircle: string
  innerCircle: string
  /** Used in turn, like those of the sectors. */
  dots: string[]
  disk: string[]
  title: string
}

interface Band {
  /** How far the titles stand out, and where and how large the pictures are. */
  title: number
  x: number
  y: number
  size: number
  font?: number
}

/** By the window's width, up to which each holds. */
const bands: [below: number, band: Band][] = [
  [321, { title: 15, x: -15, y: -70, size: 25 }],
  [360, { title: 25, x: -15, y: -90, size: 30 }],
  [375, { title: 22, x: -15, y: -80, size: 30 }],
  [412, { title: 20, x: -15, y: -85, size: 30 }],
  [414, { title: 20, x: -15, y: -100, size: 30 }],
  [768, { title: 20, x: -15, y: -90, size: 30 }],
  [1024, { title: 60, x: -30, y: -180, size: 60, font: 14 }],
  [Infinity, { title: 80, x: -40, y: -230, size: 80, font: 14 }],
]
const bandOf = (width: number) => bands.find(([below]) => width < below)![1]

const TURN = Math.PI * 2
const TOP = -TURN / 4

/** A title as the wheel writes it: cut where it says so, else after six characters. */
export const titleLines = (name: string) => (name.indexOf('\n') > 0 ? name.split('\n') : name.length > 6 ? [name.slice(0, 6), name.slice(6)] : [name])

/** Draws the whole wheel, the first sector beginning at the top. */
export function drawWheel(context: CanvasRenderingContext2D, prizes: Prize[], look: WheelLook, width: number, windowWidth: number) {
  const radius = width / 2
  const sector = TURN / prizes.length
  const band = bandOf(windowWidth)
  const size = band.font ?? 11
  const lineHeight = band.font ? 16 : 11

  function ring(of: number, thick: number, color: string, from = 0, to = TURN) {
    Object.assign(context, { strokeStyle: color, lineWidth: thick })
    context.beginPath()
    context.arc(0, 0, of, from, to)
    context.stroke()
  }

  context.clearRect(0, 0, width, width)
  context.save()
  context.translate(radius, radius)
  Object.assign(context, { shadowColor: 'rgba(80,0,0,0.5)', shadowBlur: 10 })
  ring(radius - 20, 30, look.outerCircle)
  context.shadowBlur = 0
  ring(radius - 37.5, 15, look.innerCircle)
  for (let dot = 0; dot < 24; dot++) {
    const angle = TOP + (dot * TURN) / 24
    context.fillStyle = look.dots[dot % look.dots.length] || '#fff'
    context.beginPath()
    context.arc(Math.cos(angle) * (radius - 18), Math.sin(angle) * (radius - 18), 4, 0, TURN)
    context.fill()
  }
  prizes.forEach((_, index) =>
    ring(radius / 2 - 15, radius - 45, look.disk[index % look.disk.length] || '#fff', TOP + index * sector, TOP + (index + 1) * sector),
  )
  prizes.forEach(({ name, image }, index) => {
    context.save()
    context.rotate((index + 0.5) * sector)
    Object.assign(context, { font: `${size}px Arial, sans-serif`, fillStyle: look.title, textAlign: 'center' })
    titleLines(name).forEach((line, row) => context.fillText(line, 0, -radius / 2 - band.title + row * lineHeight))
    if (image) context.drawImage(image, band.x, band.y, band.size, band.size)
    context.restore()
  })
  context.restore()
}

/** How long the wheel stands at each of its angles, in ms. */
export const STEP = 25

/** The angles that a spin runs through until the point at `stop` degrees rests at the top: four turns, slower and slower. */
export function anglesTo(stop = 0) {
  const end = 360 - stop + 1440
  const angles = [1]
  for (let angle = 1; angle < end; angles.push(angle)) {
    angle += 50 * Math.min(1, (end - angle) / end) + 0.1
    if (end - angle < 0.5) angle = end
  }
  return angles
}
