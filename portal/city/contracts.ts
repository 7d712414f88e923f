import { FAMOUS_PROJECT, projects } from './projects'
import { daysAgo } from './time'

/** Purchases of new homes by contract: when it was signed online, and when it was filed; 0 as long as it isn't. */
export const contracts = [
  { number: 'NV10100318', buyer: '周明远', identity: '990101199003071218', project: projects.must(FAMOUS_PROJECT), signed: daysAgo(46), filed: daysAgo(39) },
  { number: 'NV10400527', buyer: '许知夏', identity: '990102199411263427', project: projects.must(104), signed: daysAgo(5), filed: 0 },
  { number: 'NV10700640', buyer: '沈嘉禾', identity: '990103198808154513', project: projects.must(107), signed: 0, filed: 0 },
]
