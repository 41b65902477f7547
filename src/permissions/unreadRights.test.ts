import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'

/** Where the rights whose names begin so are read, once the screens are there. */
const rooms: Record<string, string[]> = {
  ai_assistant: ['operator'],
  cash_registers: ['cash'],
  dashboard: ['reports'],
  google_reviews: ['reviews'],
  inventory: ['warehouse', 'b2b'],
  pos: ['pos/catalog', 'pos/sale', 'pos/fiscal', 'pos/terminals', 'pos/shifts', 'pos/floor', 'delivery'],
  reports: ['reports'],
  schedules: ['staff/worktime'],
  settings: ['organisation'],
}

const read = (path: string) => readFileSync(path, 'utf8')
const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => `${folder}/${name}`)
    .filter((path) => /\.(sql|tsx?)$/.test(path))

/** These two turn the columns into words for the screens. */
const dictionaries = ['src/core/permissions/rules.ts', 'src/core/permissions/pos/posRights.ts'].map(read)
/** The word under which a dictionary hands a column on. */
const wordsFor = (column: string) =>
  dictionaries.flatMap((text) => {
    const place = text.search(new RegExp(`\\b${column}\\b`))
    const words = place < 0 ? null : text.slice(0, place).match(/(?<=^ *'?)[\w-]+(?='?:)/gm)
    return words ? [words.at(-1)!] : []
  })

it('whatever right can be granted is read by a row rule, a procedure, a server function or a screen', () => {
  const columns = read('src/permissions/backend/tables.sql').match(/(?<=^ {2})\w+/gm)!
  const editors = [...filesIn('src/permissions/cards'), 'src/permissions/record/rightLists.ts'].map(read).join()
  const granted = [...new Set(columns)].filter((column) => new RegExp(`\\b${column}\\b`).test(editors))
  expect(granted.length).toBeGreaterThan(60)

  const readers = [...filesIn('src'), ...filesIn('platform/backend')]
    .filter((path) => !/^src\/permissions|\.gen\.ts|\.test\.|\/sample|terminalAccounts/.test(path))
    .map(read)
    .filter((text) => !dictionaries.includes(text))
    .join('\n')
  const isRead = (column: string) =>
    [column, ...wordsFor(column)].some((word) => new RegExp(`\\b${word}\\b`).test(readers))
  const hasScreens = (column: string) =>
    Object.entries(rooms).every(
      ([name, its]) =>
        !column.startsWith(`${name}_`) ||
        its.every((room) => filesIn(`src/${room}`).some((path) => path.endsWith('/routes.ts'))),
    )
  expect(granted.filter((column) => !isRead(column) && hasScreens(column))).toEqual([])
})
