/*
 * Requests the sections for project 101, which must all have content, and for 160, whose page must
 * still open with one picture.
 */
import { expect, test } from 'vitest'
import { ask } from '../../testing'

/**
 * The order matters: the last check expects the first six to be empty for 160.
 */
const sections = ['sale_card', 'special_house', 'detail_dongtai', 'zygwdongtai', 'detail_video', 'detail_units', 'detail_love', 'detail_used', 'house_recomend_content']

test('a well-known project has content for every section of its page, a new one still has a page', async () => {
  const sizes = async (hid: number) => Promise.all(sections.map(async ac => {
    const { body } = await ask('/house.php', { ac, hid })
    // Replies differ in shape, and a bare array falls through to body itself.
    return (body.list ?? body.data ?? body.unitsMain ?? body).length
  }))
  expect(await sizes(101)).toEqual(sections.map(() => expect.toSatisfy(size => size > 0)))
  const { body } = await ask('/house.php', { ac: 'detail2026', hid: 160 })
  expect([body.info.hname, body.photo_list.length]).toEqual([expect.any(String), 1])
  expect(body.info.midmenus[1].url).toBe(`/pagesB/index/house_comment?hid=160&hname=${body.info.hname}`)
  expect((await sizes(160)).slice(0, 6)).toEqual([0, 0, 0, 0, 0, 0])
})
