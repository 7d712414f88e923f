/*
 * Drives `useBoxForm` with a `send` whose answers the tests give by hand, so that a box can be
 * closed, reopened or touched again while one is still out.
 */
import { expect, test } from 'vitest'
import { reactive, toRef } from 'vue'
import { openWith } from '@/testing/page'
import { useBoxForm } from './useBoxForm'

async function openBox(stays?: number) {
  const sent: { text: string; answer: (arrived: boolean) => void }[] = []
  const box = reactive({ for: 'first', text: '' })
  const form = reactive({ text: toRef(box, 'text') })
  const send = () => new Promise(answer => sent.push({ text: box.text, answer }))
  const opened = await openWith(() => useBoxForm({ shown: () => box.for, close: () => (box.for = ''), form, stays }, send))
  return { box, sent, ...opened }
}

test('an answer closes only its own box and empties only what was sent', async () => {
  const { box, sent, page, made } = await openBox()
  box.text = 'one'
  void made.submit()
  void made.submit()
  expect(made.state.busy).toBe(true)
  // Closing and reopening each raise the count of openings, from 0 to 2, so the send of opening 0
  // no longer makes the box busy.
  Object.assign(box, { for: '' })
  Object.assign(box, { for: 'second', text: 'two' })
  expect(made.state.busy).toBe(false)
  void made.submit()
  expect(sent.map(({ text }) => text)).toEqual(['one', 'two'])

  // This answers opening 0 while 2 is current, so `close` isn't called and the newer text stays.
  sent[0]?.answer(true)
  await page.settle()
  expect(box).toEqual({ for: 'second', text: 'two' })
  sent[1]?.answer(true)
  await page.settle()
  expect(box).toEqual({ for: '', text: '' })
})

test('a refused box stays as it is, and one that went through takes no second touch while it stays', async () => {
  const { box, sent, page, made } = await openBox(1000)
  box.text = 'one'
  void made.submit()
  sent[0]?.answer(false)
  await page.settle()
  expect(box).toEqual({ for: 'first', text: 'one' })
  void made.submit()
  sent[1]?.answer(true)
  await page.settle()
  // The second send holds its opening for the 1000 ms that the box stays, so this touch adds
  // nothing to `sent`.
  void made.submit()
  expect([sent.length, box.for]).toEqual([2, 'first'])
  await page.settle(1000)
  expect(box.for).toBe('')
})
