/*
 * Lists policy documents for download and counts how often they are fetched. The values in
 * `order_group` come back as `order` in `list`, so the two must be kept in step. `saveHits` raises
 * the number that `list` shows and that the third order goes by.
 */
import { city } from '../city'
import { byHits } from '../city/table'
import { day } from '../city/time'
import { share } from '../links'
import { done, script } from '../script'
import { finds } from '../shared/finds'

export default script({
  read: {
    base: () => ({
      pagetitle: '政策规划',
      order_group: [{ name: '默认排序', value: 0, checked: true }, { name: '最新发布', value: 1, checked: false }, { name: '下载最多', value: 2, checked: false }],
      share: share('/pagesF/index/policy_planning', 'Norvale政策规划', '政策原文和规划文件，随时下载'),
    }),
    list: ask => {
      const found = city.policies.where(({ title }) => finds(ask.keys, [title]))
      const order = ask.number('order')
      // 0 keeps the order of the table. 2 sorts with `byHits`, and other values sort by time with
      // the newest first.
      if (order) found.sort(order === 2 ? byHits : (a, b) => b.time - a.time)
      return ask.page(found, ({ id, title, thumb, time, hits }) => ({
        id,
        // One isn't there yet.
        url: id === 2011 ? '' : `/documents/${id}.pdf`,
        thumb: id % 5 === 4 ? '' : thumb,
        title,
        days: `${day(time)} · ${hits}次下载`,
      }))
    },
  },
  write: {
    saveHits: ask => {
      const policy = city.policies.get(ask.number('id'))
      // An unknown id is passed over, and the caller still gets the usual answer.
      if (policy) policy.hits++
      return done()
    },
  },
})
