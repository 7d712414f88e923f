import type { ShopKind } from '../kinds'

interface FormKind {
  /** What stands over an empty form. */
  title: string
  draft: string
  /** How the portal calls the kind where its photos go up, and where its panorama and its film do. */
  photo: number
  media: number
}

export const formKinds: Record<ShopKind, FormKind> = {
  cz: { title: '发布商铺出租信息', draft: 'shopCzCache', photo: 0, media: 1 },
  cs: { title: '发布商铺出售信息', draft: 'shopCsCache', photo: 1, media: 2 },
  zr: { title: '发布商铺转让信息', draft: 'shopZrCache', photo: 2, media: 3 },
}
