import { Table } from './table'

/** Homes that users have had valued, each with what it is worth in yuan per square metre. */
export const valuations = new Table<{ estateId: number; rooms: number; layout: string; area: number; unitPrice: number }>(49001)

valuations.add({ estateId: 334, rooms: 3, layout: '3室2厅1卫1阳台', area: 98, unitPrice: 10240 })
valuations.add({ estateId: 307, rooms: 1, layout: '1室1厅0卫0阳台', area: 36, unitPrice: 8860 })
