import { Table } from './table'

/** What users have added to the albums of projects. */
export const userPhotos = new Table<{ projectId: number; key: string; url: string; text: string; userId: number; time: number }>(43001)
