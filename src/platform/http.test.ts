import { expect, test, vi } from 'vitest'

const { network, request } = await vi.importActual<typeof import('./http')>('./http')

test('an answer that breaks off halfway is none, and the next whole one tells that the line is back; an error page and a refusal don\'t', async () => {
  const back = vi.fn()
  network.on('back', back)
  const halves = new ReadableStream({ start: body => body.error(new Error('cut')) })
  const answers = [new Response(halves), new Response('<html>', { status: 502 }), new Response('<html>'), new Response('{"status":"error"}'), new Response('null'), new Response('{"id":1}'), new Response('{"id":2}')]
  vi.spyOn(window, 'fetch').mockImplementation(async () => answers.shift()!)
  await expect(request({ url: '/a.php' })).rejects.toThrow()
  for (const statusCode of [502, 200, 200, 200]) expect(await request({ url: '/a.php' })).toMatchObject({ statusCode })
  expect(back).not.toHaveBeenCalled()
  expect([await request({ url: '/a.php' }), await request({ url: '/a.php' })]).toMatchObject([{ data: { id: 1 } }, { data: { id: 2 } }])
  expect(back).toHaveBeenCalledOnce()
})

test('of answers that come at once each has a turn of its own', async () => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => new Response('{}'))
  const steps: string[] = []
  async function follow(url: string) {
    await request({ url })
    for (let step = 0; step < 9; step++) steps.push(await url)
  }
  await Promise.all(['a', 'b'].map(follow))
  expect(steps.join('')).toBe('aaaaaaaaabbbbbbbbb')
})
