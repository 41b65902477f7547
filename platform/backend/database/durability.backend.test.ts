/*
 * Kills a writing process with SIGKILL ten times and checks that whatever it reported is in the
 * database exactly once afterwards. The tables are made through `openEmbedded`, which is closed
 * before the first writer starts because the folder admits one process at a time. The lines that
 * each writer prints are gathered as acknowledged ids, and after the last kill the folder is
 * opened again to compare them with the tables.
 */
import { spawn } from 'node:child_process'
import { cpSync, mkdtempSync, rmSync } from 'node:fs'
import { join } from 'node:path'
import { createInterface } from 'node:readline'
import { setTimeout as wait } from 'node:timers/promises'
import { fileURLToPath } from 'node:url'
import { afterAll, beforeAll, expect, it } from 'vitest'
import { build } from 'vite'
import { preparedDatabase, quickFolder } from '../testing/database'
import { openEmbedded } from './embedded'

const root = fileURLToPath(new URL('../../..', import.meta.url))
let data: string
let program: string
beforeAll(async () => {
  data = mkdtempSync(join(quickFolder(), 'kelmora-durability-'))
  program = mkdtempSync(join(root, 'node_modules/.cache/kelmora-writer-'))
  cpSync(await preparedDatabase(), join(data, 'database'), { recursive: true })
  // built like the server itself
  await build({
    root,
    configFile: join(root, 'vite.server.config.ts'),
    logLevel: 'error',
    build: { outDir: program, rolldownOptions: { input: { writer: 'platform/backend/database/writer.fixture.ts' } } },
  })
})
afterAll(() => {
  for (const folder of [data, program]) if (folder) rmSync(folder, { recursive: true, force: true })
})

function startWriter(first: number) {
  const lines: string[] = []
  const writer = spawn(process.execPath, [join(program, 'writer.js'), data, String(first)], {
    stdio: ['ignore', 'pipe', 'inherit'],
  })
  const output = createInterface(writer.stdout)
  output.on('line', (line) => lines.push(line))
  const hasWritten = (count: number) =>
    expect.poll(() => lines.length, { interval: 5, timeout: 120_000 }).toBeGreaterThan(count)
  // `ended` waits for the output to close, not for the process to exit, so lines still in the pipe
  // at the kill are counted too.
  return { writer, lines, hasWritten, ended: new Promise<void>((resolve) => output.once('close', () => resolve())) }
}

it('keeps each acknowledged write exactly once, however often the process is killed', async () => {
  const settings = { folder: join(data, 'database'), statementSeconds: 10, syncs: true }
  const setUp = await openEmbedded(settings, () => {})
  await setUp.ask('create table access.written (id integer)')
  await setUp.ask('create table access.written_lines (id integer, line integer)')
  await setUp.ask('grant all on access.written, access.written_lines to service')
  await setUp.close()

  const acknowledged: number[] = []
  for (let life = 1; life <= 10; life++) {
    const { writer, lines, hasWritten, ended } = startWriter(life * 1_000_000)
    await hasWritten(100)
    // The random pause lets the kill fall at a different point of the writer's work in each life.
    await wait(Math.random() * 200)
    if (life === 5) {
      const second = startWriter(0)
      await second.ended
      expect(second.lines).toEqual([`refused: Another process uses the database in ${settings.folder}.`])
    }
    writer.kill('SIGKILL')
    await ended
    acknowledged.push(...lines.map(Number))
  }

  const database = await openEmbedded(settings, () => {})
  // The full join keeps ids found in only one table; their other count is null, so they fail the
  // test for soundness.
  const written = await database.ask<{ id: number; times: number; lines: number }>(`
    select id, times, lines from (select id, count(*) as times from access.written group by id) written
    full join (select id, count(*) as lines from access.written_lines group by id) lines using (id)`)
  await database.close()
  // Ten lives with at least 101 lines each give at least 1010.
  expect(acknowledged.length).toBeGreaterThan(1000)
  const sound = new Set(written.filter(({ times, lines }) => times === 1 && lines === 5).map(({ id }) => id))
  expect(acknowledged.filter((id) => !sound.has(id))).toEqual([])
  // A write may be committed but killed before it was reported; it too must be there whole.
  expect(written.filter(({ id }) => !sound.has(id))).toEqual([])
}, 600_000)
