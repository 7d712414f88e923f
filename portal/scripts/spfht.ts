/*
 * Tells whether a contract for a new home has been signed online and filed. All three of number,
 * buyer and identity must match the same contract after `plain` has tidied what was typed.
 */
import { contracts } from '../city/contracts'
import { day } from '../city/time'
import { share } from '../links'
import { done, refused, script } from '../script'
import { bannerOf } from './jsq/frame'

/** Numbers as people copy them: with blanks, and in small letters. */
const plain = (text: string) => text.replace(/\s/g, '').toUpperCase()
/**
 * A time of 0 means that it hasn't happened.
 */
const yesOrNo = (time: number) => time ? '是' : '否'

export default script({
  read: {
    htbacx_home: () => ({
      title: '商品房合同备案查询',
      banner: bannerOf('contract', '购房合同备案了吗 输入编号就能查到'),
      share: share('/pagesI/spfht/htbacx', '商品房合同备案查询', '网签和备案，随时查得到'),
    }),
  },
  write: {
    htbacx_result: ask => {
      // The stored values are compared as they stand, so they must hold no blanks or small
      // letters: 'nv 12' is looked up as 'NV12'.
      const found = contracts.find(
        ({ number, buyer, identity }) => number === plain(ask.text('htbh')) && buyer === plain(ask.text('xm')) && identity === plain(ask.text('zjhm')),
      )
      // The answer is the same whichever of the three is wrong.
      if (!found) return refused('没有查到这份合同，请核对填写的内容')
      const { number, project, signed, filed } = found
      return done('', {
        info: {
          htbh: number,
          fwyt: project.kind === '公寓' ? '公寓' : '住宅',
          sfwq: yesOrNo(signed),
          sfba: yesOrNo(filed),
          // What hasn't happened has no date.
          ...signed && { wqbjrq: day(signed) },
          ...filed && { barq: day(filed) },
        },
      })
    },
  },
})
