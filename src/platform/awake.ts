/** Keeps the screen on until the function that it gives is called. A phone drops the wish whenever the client goes to the back. */
export function stayAwake() {
  let lock: WakeLockSentinel | undefined
  let over = false

  async function wish() {
    if (document.hidden || over) return
    const got = await navigator.wakeLock?.request('screen').catch(() => undefined)
    if (over) void got?.release()
    else lock = got
  }

  document.addEventListener('visibilitychange', wish)
  void wish()
  return () => {
    over = true
    document.removeEventListener('visibilitychange', wish)
    void lock?.release()
  }
}
