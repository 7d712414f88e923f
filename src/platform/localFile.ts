const files = new Map<string, File>()

/** Gives a file of the phone a local address, by which pages show and send it. */
export function localAddress(file: File) {
  const path = URL.createObjectURL(file)
  files.set(path, file)
  return path
}

/** What stands at a local address; a file that was picked has its name. */
export const localFile = async (path: string) => files.get(path) ?? (await fetch(path)).blob()
