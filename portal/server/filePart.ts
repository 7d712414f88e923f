/** A film or a recording as its player asks for it: part by part, and going back in it that way. */
export function filePart(bytes: Uint8Array<ArrayBuffer>, request: Request, headers: Record<string, string>) {
  const [, first = '', last = ''] = /^bytes=(\d+)-(\d*)$/.exec(request.headers.get('range') ?? '') ?? []
  const from = Number(first)
  const to = Math.min(last ? Number(last) : Infinity, bytes.length - 1)
  if (!first || from > to) return new Response(bytes, { headers: { ...headers, 'accept-ranges': 'bytes' } })
  return new Response(bytes.subarray(from, to + 1), {
    status: 206,
    headers: { ...headers, 'accept-ranges': 'bytes', 'content-range': `bytes ${from}-${to}/${bytes.length}` },
  })
}
