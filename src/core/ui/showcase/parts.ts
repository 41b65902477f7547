import type { ComponentType } from 'react'

type PartModule = {
  /** When to use it. */
  about: string
  /** Examples by what they show. */
  [example: string]: ComponentType | string
}

const modules = import.meta.glob<PartModule>('./parts/*/*.tsx', { eager: true })
const sources = import.meta.glob<string>('./parts/*/*.tsx', { eager: true, query: '?raw', import: 'default' })

/** Every part with its examples; the folders of `parts` are the groups. */
export const parts = Object.entries(modules).map(([path, { about, ...examples }]) => {
  const [, , folder = '', file = ''] = path.split('/')
  return {
    name: file.replace('.tsx', ''),
    group: folder.slice(2),
    about,
    examples: inOrder(Object.entries(examples) as [string, ComponentType][], sources[path] ?? ''),
    code: codeOf(sources[path] ?? ''),
  }
})

export type Part = (typeof parts)[number]

/** The source as a screen would have it: what the examples are, without the sentence about them. */
function codeOf(source: string) {
  return source
    .replace(/export const about =[\s\S]*?(?=\n\n)/, '')
    .replaceAll("'../../..'", "'@/core/ui'")
    .replace(/\n{3,}/g, '\n\n')
    .trim()
}

/** A module lists its exports by name; readers want them as they were written. */
function inOrder(examples: [string, ComponentType][], source: string) {
  const place = (name: string) => source.search(new RegExp(`export (const|function) ${name}\\b`))
  return examples.toSorted(([a], [b]) => place(a) - place(b))
}
