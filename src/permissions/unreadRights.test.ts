import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'

const read = (path: string) => readFileSync(path, 'utf8')
const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => `${folder}/${name}`)
    .filter((path) => /\.(sql|tsx?)$/.test(path))

it('whatever right can be granted is asked for by the server: by a rule, a procedure or a server function', () => {
  const columns = read('src/permissions/backend/tables.sql').match(/(?<=^ {2})\w+/gm)!
  const editors = [...filesIn('src/permissions/cards'), 'src/permissions/record/rightLists.ts'].map(read).join()
  const granted = [...new Set(columns)].filter((column) => new RegExp(`\\b${column}\\b`).test(editors))
  expect(granted.length).toBeGreaterThan(60)

  const server = [...filesIn('src'), ...filesIn('platform/backend')]
    .filter(
      (path) => path.includes('/backend/') && !/^src\/permissions|\.gen\.ts|\.test\.|\.fixture\.|\/sample/.test(path),
    )
    // this one gives rights
    .filter((path) => !path.endsWith('/terminalAccounts.ts'))
    .map((path) => read(path).replace(path.endsWith('.sql') ? /--.*/g : /\/\/.*|\/\*[^]*?\*\//g, ''))
    .join('\n')
  const isRead = (column: string) =>
    // whoever asks whose entries a list of the dashboard shows asks whether it is shown
    [column, column.replace(/^(dashboard_)show_(.*)$/, '$1$2_scope')].some((word) =>
      new RegExp(`\\b${word}\\b`).test(server),
    )
  expect(granted.filter((column) => !isRead(column))).toEqual([])
})
