export interface StreamRequest {
  url: string
  /** Goes out as JSON. */
  body: unknown
  header?: Record<string, string>
  /** Gives the request up, which then rejects. */
  signal?: AbortSignal
  onOpen?: (headers: Headers) => void
  /** Each piece of the reply, as it arrives. A piece may end anywhere, but never within a character. */
  onText: (text: string) => void
}

/** A POST whose reply is read while it grows. Resolves with the whole text, whatever the status; rejects when the line breaks. */
export async function streamRequest({ url, body, header, signal, onOpen, onText }: StreamRequest) {
  const response = await fetch(url, { method: 'POST', headers: { 'content-type': 'application/json', ...header }, body: JSON.stringify(body), signal })
  onOpen?.(response.headers)
  const decoder = new TextDecoder()
  let whole = ''
  const take = (text: string) => {
    whole += text
    if (text) onText(text)
  }
  for (let reader = response.body?.getReader(); reader;) {
    const { done, value } = await reader.read()
    take(decoder.decode(value, { stream: !done }))
    if (done) break
  }
  return { statusCode: response.status, text: whole }
}

/** Puts together what deliveries have cut in two: `take` gets each part between two separators, the last one at the `end`. */
export function partReader(separator: string, take: (part: string) => void) {
  let rest = ''
  return {
    add(text: string) {
      const parts = (rest + text).split(separator)
      rest = parts.pop() ?? ''
      parts.forEach(take)
    },
    end() {
      if (rest) take(rest)
      rest = ''
    },
  }
}
