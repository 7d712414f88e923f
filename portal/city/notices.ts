import { Marks } from './marks'
import { Table } from './table'

/** 1 from the system, 2 a private letter, 3 likes and comments, 5 questions and answers, 6 activities. */
export type NoticeType = 1 | 2 | 3 | 5 | 6

const words = {
  headimg: '/static/img/logoc.png',
  text: '',
  icon: '',
  remark: '',
  url: '',
  /** What it is about; a question has kind 105. */
  about: { kind: 0, title: '', thumb: '' },
  button: '',
}

export type NoticeWords = typeof words

export interface Notice extends Readonly<NoticeWords> {
  userId: number
  type: NoticeType
  /** News of a project that the user follows. */
  projectId: number
  read: boolean
  time: number
}

export const notices = new Table<Notice>(130001)

/** What users have collected; a collected project is one that they follow. */
export const collects = new Marks()

export const notify = (userId: number, type: NoticeType, notice: Partial<NoticeWords>, { projectId = 0, read = false, time = Date.now() } = {}) =>
  notices.add({ ...words, ...notice, userId, type, projectId, read, time })

/** A user's notices of one type, or the news of one project that the user follows; the latest first. */
export const noticesOf = (userId: number, type: number, projectId = 0) =>
  notices.where(notice => notice.userId === userId && notice.type === type && notice.projectId === projectId).sort((a, b) => b.time - a.time)
