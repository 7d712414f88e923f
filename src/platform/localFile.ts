const files = new Map<string, File>()

/**
 * Gives a file of the phone a local address, by which pages show and send it. It ends in the file's name. What stands behind
 * its "#" is the file's mark, which a file keeps that gets another address later.
 */
export function localAddress(file: File, mark = '') {
  const url = URL.createObjectURL(file)
  const path = `${url}#${mark || `${url.split('/').at(-1)}/${file.name}`}`
  files.set(path, file)
  return path
}

export const isLocal = (path: unknown): path is string => typeof path === 'string' && path.startsWith('blob:')
export const markOf = (path: string) => path.slice(path.indexOf('#') + 1)
export const fileName = (path: string) => path.split('/').at(-1) ?? ''

/** The file behind an address of this run. */
export const ownFile = (path: string) => files.get(path)

/** What stands at a local address; a file that was picked has its name. */
export const localFile = async (path: string) => files.get(path) ?? (await fetch(path)).blob()
