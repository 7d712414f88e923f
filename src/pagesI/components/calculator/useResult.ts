import { resultHead } from './records'

/** Where a result's figures come from: each calculator is a pair of pages. */
export const formOf = (result: string) => result.replace(/result$/, 'index')

/**
 * What a calculator has found out for the figures in the page's address, which go on as they stand there. `given` names them,
 * with what a missing one reads as: the portal is asked with these alone.
 */
export function useResult<Given extends Record<string, string>, Result extends object>(calculator: string, given: Given, result: (asked: Given) => Result) {
  const { text } = usePage({ visit: false })
  const asked = Object.fromEntries(Object.entries(given).map(([name, absent]) => [name, text(name) || absent])) as Given
  const { reply, state } = useReply(
    '/jsq.php',
    { ac: `${calculator}_result`, uid: undefined, ...asked },
    { ...resultHead, ...result(asked) },
    { busy: '...', found: ({ status }) => status !== 'error' },
  )
  return { asked, reply, state }
}
