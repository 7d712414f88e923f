/*
 * Runs the operations of the scripts in two ways. The first test calls each function directly with
 * odd values in whatever field it reads; it has to answer or refuse, without broken values in the
 * answer and without touching other users' records. The second asks the read operations by their
 * path with the fields from the examples, and follows the page and picture addresses in the
 * replies.
 */
import { existsSync } from 'node:fs'
import { expect, test, vi } from 'vitest'
import { findRoute } from '../src/routes'
import { common, examples } from '../tests/examples'
import { city } from './city'
import { Ask, Refusal } from './script'
import { scripts } from './server/answer'
import { ask, open, origin } from './testing'

const operations = (await Promise.all(Object.entries(scripts).map(async ([file, load]) => {
  const path = file.replace('../scripts', '').replace('.ts', '.php')
  // The default `{}` lets a script leave one of its tables undefined.
  return Object.entries({ ...await load() }).flatMap(([kind, table = {}]) => Object.entries(table).map(([name, run]) => ({ path, kind, name, run })))
}))).flat()

const USER = 1
/** What others have; new notices may come to them. */
const others = (latestNotice: number) => {
  const { users, notices, movements, claims, chats, customers, certificates } = city
  const owned = [movements, claims, chats, customers, certificates].flatMap<{ userId: number }>(({ rows }) => rows)
  // Notices that came after the run began have higher numbers and are left out, since an operation
  // may rightly notify somebody else.
  owned.push(...notices.where(({ id }) => id <= latestNotice))
  // A string keeps the state as it was, even when rows are changed in place later.
  return JSON.stringify([users.where(({ id }) => id !== USER), owned.filter(({ userId }) => userId !== USER)])
}

const isOdd = (value: unknown) => value === null || typeof value === 'function' || (typeof value === 'number' && !Number.isFinite(value))

test.each(operations)('$path $kind $name bears whatever it is asked, and leaves what belongs to others', async ({ run }) => {
  const latestNotice = Math.max(...city.notices.rows.map(({ id }) => id))
  const before = others(latestNotice)
  for (const uid of ['', String(USER)]) {
    // Each value strains something else: 1e308 is finite but becomes Infinity when multiplied by
    // 10, "toString" is inherited by plain objects and so turns up in careless lookups, and a lone
    // "%" can't be decoded as part of an address.
    for (const value of ['', '-1.5', '1e308', 'toString', '%', '101']) {
      // Whatever field an operation reads has this value.
      const fields = new Proxy<Record<string, string>>({ uid, value }, { get: (_, name) => ['uid', 'acuid'].includes(String(name)) ? uid : value })
      // Starting inside `then` turns an error thrown at once into a rejection too. A refusal
      // counts as an answer; any other error fails the test.
      const answering = Promise.resolve(new Ask(fields)).then(run).catch((error: unknown) => {
        if (!(error instanceof Refusal)) throw error
      })
      // The assistant thinks for a moment.
      await vi.advanceTimersByTimeAsync(2000)
      const answer = await answering
      const odd: unknown[] = []
      // The replacer sees values before they are written, so NaN and Infinity are still
      // recognisable here and not yet null.
      JSON.stringify(answer, (key, part: unknown) => isOdd(part) ? odd.push(key) : part)
      expect(odd, `asked for "${value}"`).toEqual([])
    }
  }
  // Compared outside of `expect`, so that a failure doesn't print two copies of the city's
  // records.
  expect(others(latestNotice) === before).toBe(true)
})

/**
 * True for null, an empty text, list or object, and also for bare numbers and booleans, which have
 * no keys. Undefined is excepted, so that a reply without a `list` isn't blamed for it.
 */
const isNothing = (part: unknown) => part !== undefined && Object.keys(Object(part)).length === 0

test.each(operations.filter(({ kind }) => kind === 'read'))('$path $name answers with something, which names pages and pictures that exist', async ({ path, name }) => {
  // Later fields replace earlier ones of the same name, so an example can override what is common.
  const fields = Object.fromEntries(new URLSearchParams(`${common}&${examples[`${path} ${name}`] ?? ''}`))
  const { body } = await ask(path, { ac: name, ...fields })
  // Yields the body only when it is empty or an error, so the failure shows what came back.
  expect(typeof body === 'object' && (isNothing(body) || isNothing(body.list) || body.status === 'error') ? body : undefined, 'tests/examples.ts names what there is').toBeUndefined()

  // The replacer serves as a walk through the reply: it gathers the texts, and the 0 for a mini
  // program keeps its content from being visited.
  const texts: string[] = []
  // A mini program has pages of its own.
  JSON.stringify(body, (_, value) => typeof value === 'string' ? texts.push(value) : value?.urltype === 'wxapp' ? 0 : value)
  const pages = texts.filter(text => text.startsWith('/pages'))
  const pictures = texts.filter(text => text.startsWith(`${origin}/`)).map(address => new URL(address))

  expect(pages.filter(address => !findRoute(address.slice(1).split('?')[0] ?? ''))).toEqual([])
  const agents = pages.flatMap(address => address.split('esf_agent_shop?agent_id=')[1] ?? [])
  expect(agents.filter(id => !city.agents.rows.some(({ userId }) => userId === Number(id)))).toEqual([])
  for (const { pathname, href } of pictures) {
    if (pathname.startsWith('/static/')) expect(existsSync(`public${pathname}`), pathname).toBe(true)
    if (pathname.startsWith('/picture/')) expect(await (await open(href)).text(), href).toMatch(/^<svg .*<\/svg>$/s)
  }
})
