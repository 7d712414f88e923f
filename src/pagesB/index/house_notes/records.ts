import { newHouseItem } from '@/components/rows/records'

const button = { name: '', desc: '' }

/** An editor's note on a project. */
export const houseNote = {
  pagetitle: '楼盘笔记',
  house: { ...newHouseItem, call_phone: '' },
  content: '',
  leftBtn: { ...button, chaturl: '' },
  rightBtn: button,
  /** How to reach the editor: the button, and what its box says. */
  editorinfo: { btn: '', title: '', desc: '', code: '' },
  share: shareData,
}
