/*
 * Checks that a form panel that is open from its very first drawing shows its content without
 * another touch.
 */
import { expect, test } from 'vitest'
import { h } from 'vue'
import { openWith } from '@/testing/page'
import FormPanel from './FormPanel.vue'

test('a panel whose line was touched before its code had come is drawn all the same', async () => {
  const { page } = await openWith(() => ({}), { view: () => h(FormPanel, { show: true, title: '上传图片' }, () => '房源实景图') })
  expect(page.text()).toContain('房源实景图')
})
