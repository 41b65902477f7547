/*
 * Compares three sources as plain text: the columns of the rights tables, the editor's code and
 * the server's code. Together the tests keep the editor from missing a right unnoticed and from
 * offering one that the server does not ask for. Paths are relative, so they have to run from the
 * root of the repository.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { expect, it } from 'vitest'

const read = (path: string) => readFileSync(path, 'utf8')
const filesIn = (folder: string) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((name) => `${folder}/${name}`)
    .filter((path) => /\.(sql|tsx?)$/.test(path))

const editors = [...filesIn('src/permissions/cards'), 'src/permissions/record/rightLists.ts'].map(read).join()
/**
 * Word boundaries keep a short name from matching inside a longer one: an underscore counts as
 * part of the word.
 */
const isOffered = (column: string) => new RegExp(`\\b${column}\\b`).test(editors)

it('the editor offers every right but those that come with another one or by templates', () => {
  const [, table] = /create table access\.module_rights \(\n([^]*?)\n\);/.exec(
    read('src/permissions/backend/tables.sql'),
  )!
  // Takes the first word of lines indented by exactly two spaces, so the layout of the SQL
  // matters.
  const columns = table!.match(/(?<=^ {2})\w+/gm)!
  expect(columns.filter((column) => !isOffered(column))).toEqual([
    'dashboard_show_invoices',
    'dashboard_show_expenses',
    'dashboard_show_payroll',
    'dashboard_show_charts',
    'pos_can_access_cashier_shifts',
    'pos_can_access_cashier_reports',
    'pos_can_reprint',
    'pos_can_approve_reprint',
    'reports_upselling_scope',
  ])
})

it('whatever right can be granted is asked for by the server: by a rule, a procedure or a server function', () => {
  // Here the whole SQL file is read and not one table, so names repeat and the set removes the
  // doubles.
  const columns = read('src/permissions/backend/tables.sql').match(/(?<=^ {2})\w+/gm)!
  const granted = [...new Set(columns)].filter(isOffered)
  // If the pattern stopped matching, the list would be empty and the last check would pass without
  // proving anything.
  expect(granted.length).toBeGreaterThan(60)

  // Comments are cut out, so a right that is merely mentioned in one does not count as asked for.
  const server = [...filesIn('src'), ...filesIn('platform/backend')]
    .filter(
      (path) => path.includes('/backend/') && !/^src\/permissions|\.gen\.ts|\.test\.|\.fixture\.|\/sample/.test(path),
    )
    // this one gives rights
    .filter((path) => !path.endsWith('/terminalAccounts.ts'))
    .map((path) => read(path).replace(path.endsWith('.sql') ? /--.*/g : /\/\/.*|\/\*[^]*?\*\//g, ''))
    .join('\n')
  // For dashboard_show_invoices the word dashboard_invoices_scope counts too.
  const isRead = (column: string) =>
    // whoever asks whose entries a list of the dashboard shows asks whether it is shown
    [column, column.replace(/^(dashboard_)show_(.*)$/, '$1$2_scope')].some((word) =>
      new RegExp(`\\b${word}\\b`).test(server),
    )
  expect(granted.filter((column) => !isRead(column))).toEqual([])
})
