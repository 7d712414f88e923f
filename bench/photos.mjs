/*
 * Measures how long the page is blocked while it takes in 20 large photos. One JPEG is drawn in
 * the browser, written to a temporary folder 20 times and handed to the file chooser, while a
 * frame loop in the page keeps the longest gap.
 */
import { mkdtempSync, rmSync, writeFileSync } from 'node:fs'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { slowDown, withPage } from './measure.mjs'

const WIDTH = 4000
const HEIGHT = 3000

/** A photo as a phone takes it, as large as its noise makes it. */
const photo = page =>
  page.evaluate(async ([width, height]) => {
    const canvas = Object.assign(document.createElement('canvas'), { width, height })
    const brush = canvas.getContext('2d')
    // The factors scatter the rectangles the same way in every run: number 1 lands at 3919, 2729
    // with hue 47 and lightness 31%.
    for (let at = 0; at < 40_000; at++) {
      brush.fillStyle = `hsl(${(at * 47) % 360} 50% ${(at * 31) % 100}%)`
      brush.fillRect((at * 7919) % width, (at * 104_729) % height, 90, 60)
    }
    const file = await new Promise(resolve => canvas.toBlob(resolve, 'image/jpeg', 0.95))
    // Only serializable values come back from `evaluate`, so the bytes travel as base64.
    return btoa(Array.from(new Uint8Array(await file.arrayBuffer()), byte => String.fromCharCode(byte)).join(''))
  }, [WIDTH, HEIGHT])

/** The longest that a touch waits, in ms, while 20 photos of 12 megapixels are taken into the form of a home for sale. */
export const takePhotos = (browser, origin) =>
  withPage(browser, { uid: 2, slow: 1 }, async page => {
    await page.goto(`${origin}/#/pagesC/index/esf_pub?new_hid=301&new_hname=江滨花园&new_loudong=3&new_danyuan=2&new_room=501`)
    await page.getByRole('button', { name: '房源图片' }).tap()
    const folder = mkdtempSync(join(tmpdir(), 'photos-'))
    const files = Array.from({ length: 20 }, (_, index) => join(folder, `${index}.jpg`))
    const taken = Buffer.from(await photo(page), 'base64')
    for (const file of files) writeFileSync(file, taken)
    // Listening starts before the taps, or the event could pass unnoticed.
    const chooser = page.waitForEvent('filechooser')
    await page.getByRole('button', { name: '添加图片' }).first().tap()
    await page.getByText('从相册选择').tap()
    const input = await chooser
    await slowDown(page)
    await page.evaluate(() => {
      window.__longest = 0
      let last = performance.now()
      const note = now => {
        window.__longest = Math.max(window.__longest, now - last)
        last = now
        requestAnimationFrame(note)
      }
      requestAnimationFrame(note)
    })
    await input.setFiles(files)
    // Counted from 0, so this is the twentieth button; the files have to stay on disk until then.
    await page.getByRole('button', { name: '设为封面' }).nth(19).waitFor({ timeout: 120_000 })
    rmSync(folder, { recursive: true })
    return page.evaluate(() => window.__longest)
  })
