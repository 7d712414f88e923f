const AGAIN = 3000
/** A picture that has stood still for so long doesn't come back by itself. */
const STANDSTILL = 8000
/** With so many seconds still to be shown a picture is behind, and begins anew from what is live. */
const BEHIND = 6

/**
 * Plays a broadcast in a video element, from what is live now. When it breaks off, `lost` is told once, and the player quietly goes on
 * trying as long as it `goesOn`; a film with an end of its own is repeated. `refused`: the browser wants a touch first. `hold`: the
 * picture goes until the next one comes. Gives the function that ends it.
 */
export function playLive(video: HTMLVideoElement, url: string, { lost, refused, goesOn, hold }: {
  lost: () => void
  refused: () => void
  goesOn: () => boolean
  hold: () => void
}) {
  const over = new AbortController()
  let isLost = false
  let next: ReturnType<typeof setTimeout> | undefined

  const later = (ms: number) => {
    clearTimeout(next)
    next = setTimeout(() => goesOn() && open(), ms)
  }

  function open() {
    later(STANDSTILL)
    hold()
    video.src = url
    video.play()?.catch((reason: Error) => {
      if (reason.name !== 'NotAllowedError' || over.signal.aborted) return
      clearTimeout(next)
      refused()
    })
  }

  function lose() {
    if (!isLost) lost()
    isLost = true
    later(AGAIN)
  }

  const on = (event: string, listener: () => void) => video.addEventListener(event, listener, { signal: over.signal })
  on('error', lose)
  on('ended', lose)
  on('loadedmetadata', () => (video.loop = Number.isFinite(video.duration)))
  on('timeupdate', () => {
    // It also tells where a film has broken off.
    if (video.error || video.ended) return
    isLost = false
    later(STANDSTILL)
    // What has waited on the way comes all at once after a break.
    const { buffered, currentTime, loop } = video
    if (!loop && buffered.length && buffered.end(buffered.length - 1) - currentTime > BEHIND) open()
  })
  open()

  return () => {
    over.abort()
    clearTimeout(next)
    video.pause()
    // The line to the server ends only with the address.
    video.removeAttribute('src')
    video.load()
  }
}
