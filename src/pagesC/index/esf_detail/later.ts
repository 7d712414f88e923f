export const Sections = later(() => import('./Sections.vue'))
export const Overlays = later(() => import('./over/Overlays.vue'))
