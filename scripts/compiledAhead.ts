import type { Plugin } from 'vite'

/**
 * Browsers usually compile a function when it is first called, which holds up the first screen and the pages that a tap opens.
 * Those that know this mark, which has to be a file's first line, compile the client's pages beside the page while they arrive.
 */
export const compiledAhead = (): Plugin => ({
  name: 'compiled-ahead',
  generateBundle: {
    order: 'post',
    handler(_, bundle) {
      for (const file of Object.values(bundle))
        if (file.type === 'chunk' && file.moduleIds.some(id => id.includes('.vue'))) file.code = `//# allFunctionsCalledOnLoad\n${file.code}`
    },
  },
})
