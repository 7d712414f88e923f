import type { Plugin } from 'vite'

/**
 * Fails a build whose files import each other in a circle: which of them runs first would depend on the page that is opened
 * first, and what one takes from the other might not be there yet.
 */
export const filesInOrder = (): Plugin => ({
  name: 'files-in-order',
  generateBundle(_, bundle) {
    const done = new Set<string>()
    const visit = (file: string, above: string[]) => {
      if (above.includes(file)) this.error(`These files import each other: ${[...above.slice(above.indexOf(file)), file].join(' → ')}`)
      const chunk = bundle[file]
      if (chunk?.type === 'chunk' && !done.has(file)) for (const next of chunk.imports) visit(next, [...above, file])
      done.add(file)
    }
    for (const file in bundle) visit(file, [])
  },
})
