import { existsSync, readdirSync, readFileSync } from 'node:fs'
import { basename, dirname } from 'node:path'

interface Piece {
  folder: string
  name: string
  /** Its first comment; empty when it has none. */
  says: string
}

/** The comment at the head of a component, below its imports and types; one without a script has it at the head of its template. */
const HEAD = /^(?:<script[^>]*>\s*(?:(?:import[^']*'[^']*'|type .*)\s*)*\/\*\*|<template>\s*<!--)([^]*?)(?:\*\/|-->)/
const EXPORT = /(?:\/\*\*((?:(?!\*\/)[^])*)\*\/\n)?export (?:async )?(?:function\*?|const|class) (\w+)/g

/** The first sentence. The others are for whoever uses the piece. */
const summary = (comment = '') => (/^.*?(?=\.(?: |$)|$)/.exec(comment.replace(/\s+(?:\* )?/g, ' ').trim())?.[0] ?? '').replaceAll('|', '\\|')
const tag = (file: string) => `<${basename(file, '.vue').replace(/\B(?=[A-Z])/g, '-').toLowerCase()}>`

function inFile(file: string): Piece[] {
  const source = readFileSync(file, 'utf8')
  const folder = dirname(file)
  if (file.endsWith('.vue')) return [{ folder, name: tag(file), says: summary(HEAD.exec(source)?.[1]) }]
  return [...source.matchAll(EXPORT)].map(([, comment, name = '']) => ({ folder, name, says: summary(comment) }))
}

const ofAreas = readdirSync('src').filter(folder => existsSync(`src/${folder}/components`)).sort().map(folder => `src/${folder}/components`)
/** What pages are made of: the shared components, and the functions that need no import line or stand beside the components. */
export const pieces = ['src/components', 'src/composables', 'src/common', ...ofAreas]
  .flatMap(folder => readdirSync(folder, { recursive: true, encoding: 'utf8' }).sort().map(file => `${folder}/${file.replaceAll('\\', '/')}`))
  .filter(file => /(?<!\.test|\.d)\.(vue|ts)$/.test(file))
  .flatMap(inFile)

const INTRO = `# Pieces that pages are made of

Look here before you write one. What every page needs stands in [architecture](architecture.md).

\`npx vitest run pieces -u\` writes this list from the first comments of the pieces: whoever wants another line changes the comment.
`

function section(folder: string) {
  const own = pieces.filter(piece => piece.folder === folder)
  const silent = own.filter(({ says }) => !says).map(({ name }) => `\`${name}\``)
  return [
    `## ${folder}\n\n| piece | what it does |\n|---|---|`,
    ...own.filter(({ says }) => says).map(({ name, says }) => `| \`${name}\` | ${says} |`),
    ...(silent.length ? [`| ${silent.join(', ')} | what their names say |`] : []),
    '',
  ].join('\n')
}

/** The text of docs/pieces.md. */
export const listOfPieces = `${[INTRO, ...[...new Set(pieces.map(({ folder }) => folder))].map(section)].join('\n')}`
