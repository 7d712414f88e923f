export const Sections = later(() => import('./Sections.vue'))
