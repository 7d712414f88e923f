/*
 * Holds the route table against the pages that are built and against fixed counts, so a flag that
 * is lost or added by mistake shows up. Whoever adds a tab or a native view must raise its number
 * here.
 */
import { expect, test } from 'vitest'
import { builtRoutes } from './pageFiles'
import { routeTable } from './routes'

/**
 * The names in `builtRoutes` have no leading slash.
 */
const routes = routeTable.map(({ path }) => path.slice(1))

test('each address stands there once, the tabs are roots, and seven pages stand around a native view', () => {
  expect(new Set(routes).size).toBe(routes.length)
  const flagged = (flag: keyof (typeof routeTable)[0]['meta']) => routeTable.filter(({ meta }) => meta[flag]).length
  expect([flagged('isTabBar'), flagged('isQuit'), flagged('isNativeRendered')]).toEqual([4, 4, 7])
  expect(routeTable.filter(({ window }) => typeof window.titleNView === 'object')).toHaveLength(5)
})

test('every route has its page, and every page its route', () => {
  expect(builtRoutes.toSorted()).toEqual(routes.toSorted())
})
