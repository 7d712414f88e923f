/*
 * Measures how smoothly the page writes a long streamed answer. Sections and a table in Markdown
 * are joined into one text, the page's own `fetch` is replaced so that the chat request gets that
 * text as a stream, and frames are counted from the click on send until the stop button is gone.
 * The replacement goes in before `goto`, as an init script only runs when a document loads.
 */
import { framesInTime, slowDown, withPage } from './measure.mjs'

const section = count => `### 第${count}个楼盘

![实景](/static/img/gt.jpg)

位于**云溪区**的${'安静地段，离地铁和学校都近，'.repeat(6)}适合一家四口。

- 总价约**${count}20万**，首付三成
- 南北通透，${'主卧带阳台，'.repeat(5)}采光好

`
const row = count => `| 第${count}个 | 云溪区 | 1${count}800元/㎡ | 98-143㎡ | 精装 | 近地铁、近公园 |\n`
const numbers = Array.from({ length: 16 }, (_, index) => index + 1)
const table = `| 楼盘 | 区域 | 均价 | 建面 | 交付 | 特点 |\n| --- | --- | --- | --- | --- | --- |\n${numbers.map(row).join('')}\n`
const answer = numbers.slice(0, 5).map(section).join('') + table + numbers.slice(5).map(section).join('')

/** Percent of the frames that come in time while an answer of 3,000 characters is written, in 20 pieces a second. */
export const watchAnswer = (browser, origin) =>
  withPage(browser, { uid: 1, slow: 1 }, async page => {
    await page.addInitScript(text => {
      const { fetch } = window
      window.fetch = async (url, options) => {
        if (!String(url).includes('ai_agent_chat')) return fetch(url, options)
        const { session_id } = JSON.parse(options.body)
        // `[^]` matches line breaks too, so no Markdown is lost: 3,000 characters make 200 pieces,
        // at least 10 seconds at 50 ms each.
        const pieces = text.match(/[^]{1,15}/g)
        return new Response(new ReadableStream({
          async pull(stream) {
            await new Promise(resolve => setTimeout(resolve, 50))
            const content = pieces.shift()
            if (content === undefined) return stream.close()
            stream.enqueue(new TextEncoder().encode(`data: ${JSON.stringify({ type: 'reply', session_id, content })}\n\n`))
          },
        }))
      }
    }, answer.slice(0, 3000))
    await page.goto(`${origin}/#/pagesA/index/ai_agent`)
    await page.locator('.welcome .card').waitFor()
    await page.waitForTimeout(1000)
    await slowDown(page)
    await page.locator('textarea').fill('云溪区三室')
    // Asked from outside, the page would spend its time on the answers.
    return framesInTime(page, () =>
      page.evaluate(async () => {
        const button = name => document.querySelector(`.page[data-route="pagesA/index/ai_agent"] .${name}`)
        button('send').click()
        // The wait comes first, since the stop button may not be there right after the click.
        do await new Promise(resolve => setTimeout(resolve, 500))
        while (button('stop'))
      }),
    )
  })
