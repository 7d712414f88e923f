/*
 * Finds permits of one type for projects whose name matches the search words, and shows each with
 * the project's name.
 */
import { city } from '../city'
import { isNamed } from '../city/letters'
import { permits } from '../city/permits'
import { script } from '../script'

export default script({
  read: {
    '': ask => {
      const projects = new Map(city.projects.where(project => isNamed(project, ask.keys)).map(({ id, name }) => [id, name]))
      // An unknown type gives an empty list.
      const found = (permits[ask.number('stype')] ?? []).filter(({ projectId }) => projects.has(projectId))
      return ask.page(found, ({ projectId, text }) => ({ hname: projects.get(projectId), text }))
    },
  },
})
