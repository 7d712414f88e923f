/*
 * Covers the register of practitioners and agencies, mostly by what must not be shown when a field
 * is empty or unreadable. The list of people is answered according to the search word, so one test
 * can compare an answer full of detail with a sparse one. The agency page is opened once with a
 * known agency and once with an error, after which it leaves for the home page.
 */
import { expect, test } from 'vitest'
import { openPage } from '@/testing/page'

const person = { uid: 9, realname: '叶建国', company_name: '云溪房屋', xinyong: '4.7', url: '/pagesC/index/esf_agent_shop?agent_id=9' }
const home = { photo: '', title: '天鹅湖畔', units: '3室2厅', area: 121, price: 0, url: '/pagesC/index/esf_detail?id=1' }

test('the explanation is that of the last search, and a practitioner shows what there is', async () => {
  // Without a search word the person has a phone and a home, and the explanation a headline; with
  // one, all three are gone.
  const agents_list = ({ keys }: { keys?: string }) => ({
    list: [keys ? person : { ...person, call_phone: '138', house_data: [home] }],
    total_page: 1,
    explain: { bigtit: keys ? '' : '信用说明', stitle: '信用分怎么来', content: '<p>满分5分</p>', sinfo: '每周更新' },
  })
  const page = await openPage('/pagesC/index/esf_beian_agents', { '/esf_beian.php agents_list': agents_list })
  expect(page.text()).toContain('信用4.7')
  // A price of 0 reads as negotiable, not as 0.
  expect(page.text()).toContain('3室2厅 / 121㎡面议')
  expect([page.find('[aria-label^="与"]'), Boolean(page.find('打电话给叶建国'))]).toEqual([null, true])
  await page.tap('信用分怎么来')
  expect(page.find('[role=dialog]')?.textContent).toContain('满分5分')
  await page.tap('关闭')
  await page.settle(300)

  await page.type('请输入关键字', '叶')
  await page.enter('请输入关键字')
  // The second answer still carries a text and a note, but with an empty headline none of the
  // explanation may remain.
  expect(page.text()).not.toMatch(/信用说明|每周更新|查看更多/)
  expect(page.find('打电话给叶建国')).toBeNull()
  await page.tap('清空')
  // Clearing the field searches again by itself, from page 1 with an empty word.
  expect(page.asked('/esf_beian.php agents_list').map(({ keys, p }) => [keys, p])).toEqual([['', '1'], ['叶', '1'], ['', '1']])
})

test('somebody of whom nothing can be read is left out', async () => {
  // The first record has an unreadable uid and an object for a name, the second is null. Neither
  // may take up a row or stop the valid third one from showing.
  const page = await openPage('/pagesC/index/esf_beian_agents', { '/esf_beian.php agents_list': { list: [{ uid: '十二', realname: { text: '陈思远' }, house_data: '一段文字' }, null, person], total_page: 1 } })
  expect(page.all('.card.row').map(row => row.textContent)).toEqual([expect.stringContaining('叶建国')])
})

test('an agency without a licence picture or people shows neither, and an unknown one closes', async () => {
  const known = await openPage('/pagesC/index/esf_beian_companys_detail?id=801', { '/esf_beian.php companys_detail': { agency_name: '白鹭房产', filing_no: '办理中' } })
  expect(known.text()).toContain('办理中')
  expect(known.text()).not.toMatch(/营业执照|从业人员/)
  const unknown = await openPage('/pagesC/index/esf_beian_companys_detail', { '/esf_beian.php companys_detail': { status: 'error', message: '该机构不存在' } })
  // A missing id is sent as "0", and the server's refusal is what the visitor reads.
  expect([unknown.asked('/esf_beian.php companys_detail').at(-1)?.id, unknown.toasts()]).toEqual(['0', ['该机构不存在']])
  await unknown.settle(1500)
  expect(unknown.address()).toBe('/pages/index/index')
})
