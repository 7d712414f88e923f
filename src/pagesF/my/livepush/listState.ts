import type { PagedList } from '@/composables/usePagedList'

/** A paged list of any rows, as its sheet needs it. */
export type ListState = Pick<PagedList, 'mark' | 'markText' | 'again' | 'empty' | 'loaded' | 'p' | 'total' | 'next'>
