/*
 * Runs the guide to buying a home through its three steps, and then its feedback sheet. One canned
 * reply holds all steps, so moving between them is tested on the page's own state. The feedback
 * test swaps the reply of the script between its attempts, to see a failure and a success on the
 * same open sheet.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'
import { noNetwork } from '@/testing/phone'

const steps = ['资格', '预算', '过户'].map((title, index) => ({ title, value: index + 1 }))
const agent = { uid: 5, url: '/pagesC/index/esf_agent_shop?agent_id=5', username: '小雅', ecount: 8, zcount: 0, phone: '13800000002' }
/**
 * The second step alone has an agent, so the texts on agents can be expected only there.
 */
const content = steps.map(({ title, value }) => ({ value, name: `怎么办${title}`, content: [{ type: 'text', value: `${title}说明`, class: 'desc' }], agents: value === 2 ? [agent] : [] }))
const replies = { '/esf_buy_path.php info': { topcate: steps.map(step => [step]), botcate: steps, content, maxnum: 3 } }
const open = (query = '') => openPage(`/pagesC/index/esf_buy_path${query}`, replies)

// With three steps, type 3 has no next page, and type 9 matches no step and leaves the heading
// out. The heading carries one character ahead of the name, which `slice(1)` drops.
test.each([['', '怎么办资格', true], ['?type=2', '怎么办预算', true], ['?type=3', '怎么办过户', false], ['?type=9', '', false]])('opened with "%s"', async (query, title, next) => {
  const page = await open(query)
  expect([page.all('h2').at(0)?.textContent?.slice(1) ?? '', page.text().includes('查看下一页')]).toEqual([title, next])
})

test('the steps lead on by the button, the board and the strip, to which a login comes back', async () => {
  const page = await open()
  await page.tap('查看下一页')
  expect(page.text()).toContain('出售8套')
  // The agent's `zcount` is 0, and a count of 0 rentals isn't told.
  expect(page.text()).not.toContain('出租')
  await page.scroll(101)
  await page.tap(page.all('[role="tab"]').at(-1)!)
  expect([page.text().includes('怎么办过户'), page.text().includes('查看下一页')]).toEqual([true, false])
  await page.tap('预算')
  await page.tap('关注')
  // The page was opened without a type; the address to come back to names step 2, which was
  // reached by tapping.
  expect(page.address()).toBe(`/pagesF/my/login?backurl=${encodeURIComponent('/pagesC/index/esf_buy_path?type=2')}`)
})

test('feedback is checked, stays after a failure and while it is sent goes out once', async () => {
  const page = await open()
  await page.tap('点我反馈')
  const told = async (content: string, phone: string) => {
    await page.type('请输入您要反馈的问题', content)
    await page.type('请输入手机号码方便我们核实', phone)
    await page.tap('提交')
    return page.toasts().at(-1)
  }
  // Nine characters are one too few; the next attempt has ten and so gets as far as the check of
  // the phone number.
  expect(await told('123456789', '13800000001')).toBe('请输入反馈内容,不少于10个字!')
  expect(await told('1234567890', '10800000001')).toBe('请填写正确的手机号码')
  page.phone.replies['/esf_buy_path.php report'] = noNetwork
  expect(await told('1234567890', '13800000001')).toBe('网络异常,请稍后重试!')
  page.phone.replies['/esf_buy_path.php report'] = { status: 'success', message: '收到' }
  expect(await told('1234567890', '13800000001')).toBe('收到')
  await page.settle(500)
  expect(page.find('请输入您要反馈的问题')).toBeNull()
  await page.tap('点我反馈')
  // The sheet was closed after the success, yet the text is there when it opens again.
  expect(page.all('textarea').map(field => (field as HTMLTextAreaElement).value)).toEqual(['1234567890'])
  // Four attempts make two requests: the two that failed the checks were never sent. The empty
  // object matches whatever the lost request held.
  expect(page.asked('/esf_buy_path.php report')).toMatchObject([{}, { content: '1234567890', phone: '13800000001', uid: '0' }])
})
