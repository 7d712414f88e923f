/** Runs once what changes now is on the screen. While the client isn't seen nothing is drawn, and it runs at once. */
export const onceDrawn = (run: () => void) => void (document.hidden ? run() : requestAnimationFrame(() => setTimeout(run)))
