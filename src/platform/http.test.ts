/*
 * Runs the real request code over a faked fetch, to pin down when the line counts as restored and
 * in which order simultaneous answers are handled.
 */
import { expect, test, vi } from 'vitest'
import { ask } from '@/common/ask'
import { network, request } from './http'

vi.unmock('@/platform/http')

test('an answer that breaks off halfway is none, and the next good one tells that the line is back; error pages, refusals and what doesn\'t fit don\'t', async () => {
  const back = vi.fn()
  network.on('back', back)
  const halves = new ReadableStream({ start: body => body.error(new Error('cut')) })
  // The broken body marks the line as cut; the four after it arrive whole but must not clear that
  // mark, the last because a record came where a list was asked for.
  const bad = [new Response(halves), new Response('<html>', { status: 502 }), new Response('<html>'), new Response('null'), new Response('{"status":"success"}')]
  const answers = [...bad, new Response('{"status":"error"}'), new Response('[1]'), new Response('[2]')]
  vi.spyOn(window, 'fetch').mockImplementation(async () => answers.shift()!)
  const list = () => ask('/a.php', { ac: 'list' }, [0])
  for (const { status } of bad) expect(await list(), String(status)).toBeUndefined()
  expect(await ask('/a.php', { ac: 'one' }, { status: '' })).toEqual({ status: 'error' })
  expect(back).not.toHaveBeenCalled()
  // The first list clears the mark and emits "back"; the second finds it cleared, hence a single
  // call.
  expect([await list(), await list()]).toEqual([[1], [2]])
  expect(back).toHaveBeenCalledOnce()
})

test('of answers that come at once each has a turn of its own', async () => {
  vi.spyOn(window, 'fetch').mockImplementation(async () => new Response('{}'))
  const steps: string[] = []
  async function follow(url: string) {
    await request({ url })
    // Nine awaits give the other answer ample chance to cut in: without separate turns the letters
    // would mix.
    for (let step = 0; step < 9; step++) steps.push(await url)
  }
  await Promise.all(['a', 'b'].map(follow))
  expect(steps.join('')).toBe('aaaaaaaaabbbbbbbbb')
})
