import { postItem } from '@/components/rows/records'

/** A post about a project with its author. */
export const projectPost = alsoNamed(
  {
    ...postItem,
    homeurl: '',
    headimg: '',
    nickname: '',
    rzimg: '',
    usertag: '',
    spectag: '',
    company: '',
    phone: '',
    chaturl: '',
    user_group: 0,
    uid: 0,
    consultantid: 0,
  },
  { photoCount: ['photos_count'], supportCount: ['support_count'], rzimg: ['rzico'] },
)
