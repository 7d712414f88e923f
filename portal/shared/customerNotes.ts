import { city } from '../city'
import type { Note } from '../city/customers'
import { Refusal, type Ask } from '../script'
import { finds } from './finds'

/** Words to choose from; the value of one is its place from 1. */
export const wordOptions = (names: string[], chosen = 0) => names.map((name, place) => ({ name, value: place + 1, checked: place + 1 === chosen }))

/** The same for a wheel, which can be turned back to nothing. */
export const wheelOptions = (names: string[], chosen = 0) => [{ name: '不限', value: 0, checked: false }, ...wordOptions(names, chosen)]

/** A customer of whoever asks. */
export function noteAsked(ask: Ask, field = 'cid') {
  const note = city.customers.get(ask.number(field))
  if (!note || note.userId !== ask.member.id) throw new Refusal('该客户不存在')
  return note
}

/** The field of a request for each of these parts of a note. */
type Names<Kind> = { [Name in keyof Note as Note[Name] extends Kind ? Name : never]?: string }

/** Writes what a request says of a customer, told as the field for each part of the note; what it doesn't name stays. */
export function writeNote(note: Note, ask: Ask, texts: Names<string>, choices: Names<number>) {
  const named = (fields: Record<string, string>, read: (field: string) => string | number) =>
    Object.fromEntries(Object.entries(fields).flatMap(([name, field]) => field in ask.fields ? [[name, read(field)]] : []))
  Object.assign(note, named(texts, ask.text), named(choices, ask.number))
}

/** Whether a customer has one of the wanted choices of each part of the note. `fields` tells which field of the request speaks of which part. */
export const wantedNotes = (ask: Ask, fields: Names<number>) => (note: Note) =>
  Object.entries(fields).every(([name, field]) => {
    const values = ask.numbers(field)
    return !values.length || values.includes(Number(note[name as keyof Note]))
  })

/** Whether somebody looks for a customer of whom this is known. A phone number may be typed with its blanks. */
export const isSought = ({ keys }: Ask, words: string[]) => finds(keys.replace(/(\d)\s+(?=\d{4})/g, '$1'), words)
