import './deals'
import { estates, schools } from './estates'
import { buildings } from './floorplans'
import './listings'
import { distance } from './places'
import { projects } from './projects'

/** Projects that have been handed over are estates, too, by the same number. Nobody has offered or sold a home there at second hand yet. */
for (const project of projects.where(({ delivered }) => delivered < Date.now())) {
  const {
    id, name, districtId, plateId, address, lng, lat,
    price, kind, households, heating, greenRate, plotRatio, manager, managerFee, developer, parking, tags, thumb,
  } = project
  estates.keep({
    id, name, districtId, plateId, address, lng, lat, price, households, heating, greenRate, plotRatio, manager, managerFee, developer, parking, tags, thumb,
    built: new Date(project.delivered).getFullYear(),
    change: 0,
    kind: kind === '洋房' ? '小高层' : '高层',
    buildings: buildings.where(({ projectId }) => projectId === id).length,
    schoolIds: [...schools.rows].sort((a, b) => distance(a, project) - distance(b, project)).slice(0, 2).map(school => school.id),
    hits: 0,
  })
}
