/*
 * Holds the application's texts to rules that types cannot express, by reading the files
 * themselves. Each room's texts.ts is imported as data and flattened into pairs of a dotted key
 * and its versions, which the tests share. Two tests also search the raw source for keys in quotes
 * and for calls of the translating functions. Offenders are gathered into a list that must equal
 * the empty one, so a failing run names them.
 */
import { expect, it } from 'vitest'
import { SUPPORTED_LANGUAGES } from './languages'
import type { RoomTexts, Text, TextGroup } from './roomTexts'

const rooms = import.meta.glob<RoomTexts>('/src/**/texts.ts', { eager: true, import: 'default' })
const sources = import.meta.glob<string>(['/src/**/*.{ts,tsx}', '!/src/**/*.{test,gen}.*', '!/src/**/backend/**'], {
  eager: true,
  import: 'default',
  query: '?raw',
})

/**
 * An array is a text and ends the descent; an object is a group, whose name joins the path with a
 * point. So { tillWindow: { get: [...] } } gives the key 'tillWindow.get'.
 */
const textsIn = (group: TextGroup, path = ''): [key: string, text: Text][] =>
  Object.entries(group).flatMap(([key, entry]) =>
    Array.isArray(entry) ? [[path + key, entry as Text]] : textsIn(entry as TextGroup, `${path}${key}.`),
  )
const texts = Object.values(rooms).flatMap((room) => textsIn(room as unknown as TextGroup))
const keys = new Set(texts.map(([key]) => key))

it('names no text of a room that is not loaded by then', () => {
  // The path starts with a slash, so part 0 is empty, part 1 is 'src' and part 2 is the room.
  const roomOf = (file: string) => file.split('/')[2]!
  const homes = new Map<string, string>()
  for (const [file, room] of Object.entries(rooms))
    for (const [key] of textsIn(room as unknown as TextGroup)) {
      homes.set(key, roomOf(file))
      // a group, of which a value names the text
      homes.set(key.slice(0, key.lastIndexOf('.')), roomOf(file))
    }
  // A key counts when its quotes close right after it, or when '.${' follows, where the last part
  // comes from a value.
  const missing = Object.entries(sources).flatMap(([file, source]) =>
    [...source.matchAll(/(['"`])([\w-]+(?:\.[\w-]+)+)(?:\1|\.\$\{)/g)].flatMap(([, , key]) => {
      // Other dotted strings, such as file names, have no home and pass.
      const home = homes.get(key!)
      const isThere =
        !home ||
        ['core', 'auth', roomOf(file)].includes(home) ||
        new RegExp(`^import (?!type\\b)[^']*? from '@/${home}\\b`, 'm').test(source)
      return isThere ? [] : `${file}: ${key}`
    }),
  )
  expect(missing).toEqual([])
})

it('words no key twice, nor a key that others lie under', () => {
  const seen = new Set<string>()
  // add returns the set, which is truthy, so a key's first occurrence is dropped and only later
  // ones stay.
  const repeated = texts.map(([key]) => key).filter((key) => seen.has(key) || !seen.add(key))
  // For 'a.b.c' this looks up 'a' and 'a.b': one name cannot be both a text and a group.
  const under = [...keys].filter((key) => [...key.matchAll(/\./g)].some(({ index }) => keys.has(key.slice(0, index))))
  expect([...repeated, ...under]).toEqual([])
})

it('has the same placeholders in every language, and leaves none empty', () => {
  // Sorted and without repeats, so languages may order placeholders differently.
  const placeholders = (text: string) => [...new Set(text.match(/\{+\w+\}+/g))].toSorted().join(' ')
  const different = texts.filter(([, versions]) => {
    const given = SUPPORTED_LANGUAGES.flatMap((_, language) => versions[language] ?? [])
    return new Set(given.map(placeholders)).size !== 1 || given.includes('')
  })
  expect(different).toEqual([])
})

it('is given a value for each placeholder', () => {
  // The Polish version decides which values a call has to give.
  const wanted = new Map(texts.map(([key, [polish = '']]) => [key, polish.match(/(?<=\{\{)\w+(?=\}\})/g) ?? []]))
  const missing = Object.entries(sources).flatMap(([file, source]) =>
    [...source.matchAll(/\b(?:t|translate|inPolish)\(\s*'([\w.]+)'(?:,\s*(\{[^{}]*\}))?,?\s*\)/g)].flatMap(
      ([, key = '', given = '']) =>
        (given.includes('...') ? [] : (wanted.get(key) ?? []))
          .filter((name) => !new RegExp(`\\b${name}\\b`).test(given))
          .map((name) => `${file}: ${key} without ${name}`),
    ),
  )
  expect(missing).toEqual([])
})

it('calls a branch and an invoice the same everywhere in Ukrainian', () => {
  const others = texts.filter(
    ([, [polish = '', , ukrainian = '']]) =>
      (/lokal(?!n|iz)/i.test(polish) && /заклад/i.test(ukrainian)) ||
      // the bill, and the bank account, are рахунок
      (/faktur/i.test(polish) && !/rachun|kont/i.test(polish) && /(?<!\p{L})рахун/iu.test(ukrainian)),
  )
  expect(others).toEqual([])
})

it('writes each language in one way', () => {
  const unwanted = [
    [0, /["‟]/, 'quotation marks are „so”'],
    [1, /organis|colour|programme\b|synchronis|authoris|cancelled|\bcentre|e-mail|tax number/i, 'American, email, NIP'],
    [2, /\p{L}['ʼ]\p{L}|"/u, 'the apostrophe is ’, quotation marks are «so»'],
  ] as const
  // Placeholders and web addresses are cut out first, since their spelling is not wording.
  const found = texts.flatMap(([key, versions]) =>
    unwanted.flatMap(([language, pattern, rule]) =>
      pattern.test(versions[language]?.replace(/\{+\w+\}+|https?:\S+/g, '') ?? '') ? `${key}: ${rule}` : [],
    ),
  )
  expect(found).toEqual([])
})
