/*
 * Grades a project against the rest of the city, by parts of a report. A `Figure` turns a project
 * into a number where more is better; `ahead` ranks that number among the projects, `score` turns
 * the rank into a mark, and `total` averages the marks of a part. Since only the rank counts,
 * figures may have any unit and may be negative.
 */
import { city } from '../city'
import { plansOf } from '../city/floorplans'
import { centre, distance } from '../city/places'
import { metroWalk, type Project } from '../city/projects'

export type Figure = (project: Project) => number

export const mean = (values: number[]) => Math.round(values.reduce((sum, value) => sum + value, 0) / values.length)

/** The share of the city's projects that a project leaves behind, in %. */
export const ahead = (figure: Figure, project: Project) =>
  Math.round(city.projects.where(other => figure(other) < figure(project)).length / city.projects.rows.length * 100)
/**
 * The mark starts at 55 for a project that leaves nobody behind; one ahead of 40% gets 55 + 17 =
 * 72. Ties don't count as left behind.
 */
const score = (figure: Figure, project: Project) => 55 + Math.round(ahead(figure, project) * 0.43)

/**
 * The distance to the nearest place is negated, so that nearer ranks higher.
 */
const near = (places: readonly { lng: number; lat: number }[]): Figure => project => -Math.min(...places.map(place => distance(place, project)))
const fromCentre: Figure = project => -distance(project, centre)

/** The parts of a report, in their order. */
export const reviewed = ['area', 'around', 'quality', 'homes'] as const

/** What is judged, by the part of the report that it counts for. */
const figures: Record<typeof reviewed[number], Record<string, Figure>> = {
  area: { 区域发展: ({ districtId }) => city.districts.must(districtId).price },
  around: {
    交通出行: project => -metroWalk(project),
    教育资源: near(city.schools.rows),
    商业配套: fromCentre,
    // The id adds up to 5400 to the figure, so this ranking differs from that by the centre alone:
    // id 101 leaves 3 and adds 2700.
    医疗配套: project => fromCentre(project) + project.id % 7 * 900,
    公园景观: ({ greenRate, tags }) => greenRate + (tags.includes('近公园') ? 10 : 0),
  },
  quality: { 绿化环境: ({ greenRate }) => greenRate, 居住密度: ({ plotRatio }) => -plotRatio, 车位配比: ({ parking, households }) => parking / households },
  homes: {
    // A tag that several floor plans share counts once.
    户型设计: project => new Set(plansOf(project.id).flatMap(({ tags }) => tags)).size,
    户型选择: project => plansOf(project.id).length,
    舒适面积: ({ areas }) => areas.to,
  },
}

export const scores = (part: keyof typeof figures, project: Project) =>
  Object.entries(figures[part]).map(([name, figure]) => ({ name, value: score(figure, project) }))
export const total = (part: keyof typeof figures, project: Project) => mean(scores(part, project).map(({ value }) => value))
