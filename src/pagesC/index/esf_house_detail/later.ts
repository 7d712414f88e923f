/**
 * Keeps the page's sections behind a dynamic import handed to `fetchAhead`.
 */
export const Sections = fetchAhead(() => import('./Sections.vue'))
