/** One of the portal's campaigns: a few pages in a folder of `pagesI`, over a script of its own. */
export interface Campaign {
  folder: string
  script: string
  /** Where its pictures lie. */
  pictures: string
  /** What the header says before the first reply; a page may say something else. */
  title?: string
  /** The mini-program card that goes along with a share, see `<page-shell>`. */
  card: 'allowed' | 'asked' | 'always'
  /** Whose title, pictures and share a list shows: those of its first page, of the latest, or the first of each that says something. */
  head: 'first' | 'latest' | 'kept'
  /** The way to the campaign's home: on pages below which none lies, or on all. */
  homeButton?: 'alone' | 'always'
  /** The colour behind its cards. */
  ground: string
}

export const fxzy2024: Campaign = {
  folder: 'fxzy2024',
  script: '/fxzy2024.php',
  pictures: '/static/fxzy2024',
  card: 'allowed',
  head: 'latest',
  ground: '#b3271b',
}
