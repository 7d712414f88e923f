/**
 * Loads the page's sections and overlays through dynamic imports, apart from its main code.
 */
export const Sections = fetchAhead(() => import('./Sections.vue'))
export const Overlays = fetchAhead(() => import('./over/Overlays.vue'))
