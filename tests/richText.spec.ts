/*
 * Bundles the rich text module into one script and checks in an otherwise empty page what becomes
 * of the texts given to it. The bundle is built before the tests and kept in code; each test adds
 * it to its page, where the global richText then offers the module's functions. The tests need
 * neither the client nor its server.
 */
import { expect, test } from '@playwright/test'
import { build } from 'vite'

/**
 * Only tells the compiler of the global that the script creates in the page. It doesn't exist in
 * the test's own process, so it can be used only inside evaluate.
 */
declare const richText: typeof import('../src/components/richText/richText')

let code = ''
test.beforeAll(async () => {
  const lib = { entry: 'src/components/richText/richText.ts', formats: ['iife' as const], name: 'richText' }
  // build gives one result or a list of them, and flat() turns both into a list whose first entry
  // is taken. The define is there because a page has no process object to ask for NODE_ENV.
  const [bundle] = [await build({ configFile: false, logLevel: 'error', publicDir: false, define: { 'process.env.NODE_ENV': '"production"' }, build: { write: false, lib } })].flat()
  if (bundle && 'output' in bundle) code = bundle.output[0].code
})

test('a text from outside keeps its looks and loses what could do harm', async ({ page }) => {
  await page.setContent('<main></main>')
  await page.addScriptTag({ content: code })
  const shown = await page.evaluate(async () => {
    // Whatever script or handler still ran would raise this counter, so 0 at the end means that
    // none did.
    Object.assign(window, { harm: 0 })
    const harm = 'window.harm++'
    const html = [
      `<p class="page" id="phone" style="position:fixed;color:red" onclick="${harm}">甲</p><script>${harm}</script><img src="x:" onerror="${harm}">`,
      `<a href="javascript:${harm}">乙</a><iframe srcdoc="<script>parent.harm++</script>"></iframe><form action="/x"><input value="丙"></form>`,
      `<style>p { display: none }</style><svg onload="${harm}"></svg><video src="/1.mp4" autoplay onplay="${harm}"></video>`,
    ].join('')
    const main = document.querySelector('main')
    // The same pieces go in twice, as HTML and inside Markdown, so both ways are held to the same
    // result.
    for (const text of [{ html, markdown: '' }, { html: '', markdown: `**丁** [戊](javascript:${harm})\n\n${html}` }]) {
      main?.append((await richText.readRichText(text)).text)
    }
    // Handlers and links for clicks do nothing until they are touched. The pause after it leaves
    // time for events that come late, such as the error of a picture.
    document.querySelectorAll('main *').forEach(element => element.dispatchEvent(new MouseEvent('click')))
    await new Promise(resolve => setTimeout(resolve, 100))
    return { html: main?.innerHTML ?? '', harm: Reflect.get(window, 'harm') }
  })
  expect(shown.harm).toBe(0)
  expect(shown.html).toContain('<p style="color: red;">甲</p>')
  expect(shown.html).toContain('<strong>丁</strong>')
  expect(shown.html).not.toMatch(/harm|position|class=|id=|<(script|iframe|form|input|style|video)/)
})

test('attack: a text draws a client over the client', async ({ page }) => {
  await page.setContent('<main></main>')
  await page.addScriptTag({ content: code })
  const shown = await page.evaluate(async () => {
    const html = '<dialog open style="position: fixed; inset: 0">请登录</dialog><p popover="manual" data-v-5f3a91c2="">请登录</p>'
    document.querySelector('main')?.append((await richText.readRichText({ html, markdown: '' })).text)
    return document.querySelector('main')?.innerHTML
  })
  // The dialog goes but its words stay, and the paragraph keeps nothing but its bare tag.
  expect(shown).toBe('请登录<p>请登录</p>')
})

test('a text that grows by single letters shows no half marks, keeps its pictures and ends as one that came whole', async ({ page }) => {
  await page.setContent('<main></main><main></main>')
  await page.addScriptTag({ content: code })
  const shown = await page.evaluate(async () => {
    const text = '推荐**三个**楼盘：\n- 甲\n- **乙**\n\n![实景](data:,)\n\n| 楼盘 | 均价 |\n| --- | --- |\n| 听澜府 | 1万 |\n| 松风里 | 2万 |\n\n### 提醒\n\n1. 看证\n2. 量房\n\n> 仅供参考'
    const [slow, quick] = [...document.querySelectorAll('main')]
    if (!slow || !quick) return
    const draw = richText.textDrawer(slow)
    const pictures = new Set<Element>()
    const half: string[] = []
    // Draws every beginning of the text in turn: 推, then 推荐, then 推荐* and so on up to the whole.
    for (let length = 1; length <= text.length; length++) {
      await draw({ html: '', markdown: text.slice(0, length), growing: true }, () => false)
      // A Set holds an element once, so a size of 1 at the end shows that the picture was kept and
      // not made anew.
      for (const picture of slow.querySelectorAll('img')) pictures.add(picture)
      if (/[|*#[]|-$/.test(slow.innerText)) half.push(slow.innerText)
    }
    await draw({ html: '', markdown: text, growing: false }, () => false)
    // The same content comes again, now as HTML instead of Markdown, and this draw is expected to
    // answer undefined.
    const redrawn = await draw({ html: await richText.fromMarkdown(text), markdown: '', growing: false }, () => false)
    await richText.textDrawer(quick)({ html: await richText.fromMarkdown(text), markdown: '', growing: false }, () => false)
    return { half, redrawn, pictures: pictures.size, same: slow.innerHTML === quick.innerHTML, html: slow.innerHTML }
  })
  expect(shown).toMatchObject({ half: [], redrawn: undefined, pictures: 1, same: true })
  // One row for the head of the table and two for the projects.
  expect(shown?.html.match(/<tr>/g)).toHaveLength(3)
})
