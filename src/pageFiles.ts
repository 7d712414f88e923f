import type { Component } from 'vue'

// Route files are written in lower case, the sections beside them in PascalCase.
const files = import.meta.glob<{ default: Component }>(['./pages/**/[a-z0-9]*.vue', './pages?/**/[a-z0-9]*.vue'])

export const builtRoutes = Object.keys(files).map(file => file.slice(2, -4))

export const pageFile = (route: string) => files[`./${route}.vue`]
