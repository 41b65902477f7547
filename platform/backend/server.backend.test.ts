/*
 * Runs the built server as a child process and judges it from outside: by its answers over HTTP,
 * its exit code and what it leaves in its data folder or in PostgreSQL. The program is built once
 * for both tests, and startServer gives a test its own folder, port and process. One test sends
 * malformed requests and then stops the server under load. The other crashes PostgreSQL twice
 * while inserts are running and compares the acknowledged rows with the stored ones.
 */
import { spawn } from 'node:child_process'
import { chmodSync, cpSync, mkdtempSync, readdirSync, rmSync, statSync } from 'node:fs'
import { connect } from 'node:net'
import { tmpdir } from 'node:os'
import { join } from 'node:path'
import { afterAll, beforeAll, expect, it, vi } from 'vitest'
import { createData } from '@/core/client/data'
import { signAccessToken } from './auth/tokens'
import type { Backend } from './backend'
import { service } from './database/database'
import { openPostgres } from './database/postgres'
import { buildProgram } from './testing/buildProgram'
import { preparedDatabase } from './testing/database'
import { makeHouse, makePerson } from './testing/people'
import { findPostgres, freePort, startPostgres } from './testing/postgresServer'

const secret = 'a secret of this test'
let program: Awaited<ReturnType<typeof buildProgram>>
/**
 * Run from last to first: a server is killed before its folder is removed, and before the
 * PostgreSQL it uses is stopped.
 */
const ends: (() => unknown)[] = []
beforeAll(async () => {
  program = await buildProgram({ server: 'platform/backend/server.ts' })
})
afterAll(async () => {
  for (const end of ends.reverse()) await end()
  // The build may have failed and left nothing to remove.
  program?.remove()
})

/** The whole server as a process of its own, with a database that holds nothing yet. */
async function startServer(databaseUrl?: string) {
  const folder = mkdtempSync(join(tmpdir(), 'kelmora-server-'))
  ends.push(() => rmSync(folder, { recursive: true, force: true }))
  if (!databaseUrl) cpSync(await preparedDatabase(), join(folder, 'database'), { recursive: true })
  // mkdtemp makes a folder closed to others. Opened to 755 here, it lets the last check of the
  // first test show that the server itself closes it: 0o755 & 0o077 is 0o055, after the start it
  // must be 0.
  chmodSync(folder, 0o755)
  const port = await freePort()
  // Spread over the environment last, so an undefined DATABASE_URL also hides an inherited one;
  // spawn leaves undefined values out. With SECRET given, readSettings writes no secret file into
  // the folder.
  const settings = { DATA_FOLDER: folder, PORT: String(port), SECRET: secret, SAMPLE: 'off', DATABASE_URL: databaseUrl }
  const child = spawn(process.execPath, [program.path('server')], { env: { ...process.env, ...settings } })
  ends.push(() => child.kill('SIGKILL'))
  // Listened for from the beginning, so that an early end is not missed. It gives the exit code,
  // or the signal's name where a signal ended the process, so 0 means that the server ended by
  // itself.
  const exit = new Promise((resolve) => child.once('exit', (code, signal) => resolve(code ?? signal)))
  const url = `http://127.0.0.1:${port}`
  // A refused connection throws and is tried again like a wrong status. Once the port is open, the
  // server holds the request until its application is ready.
  await vi.waitFor(async () => expect((await fetch(`${url}/health`)).status).toBe(200), { timeout: 60_000 })
  return { url, port, folder, exit, kill: (signal: NodeJS.Signals) => child.kill(signal) }
}

/**
 * Writes the bytes as they stand, because fetch would not send such requests. In latin1 \xff is
 * the one byte 255, where UTF-8 would make two of it. The promise resolves when the connection
 * closes, whichever side ends it.
 */
function send(port: number, text: string): Promise<void> {
  return new Promise((resolve) => {
    const socket = connect(port, '127.0.0.1', () => socket.write(text, 'latin1'))
    // A reset instead of an orderly end, so the server also meets callers who vanish in the middle
    // of an answer.
    socket.on('data', () => socket.resetAndDestroy())
    // Without a listener an error event would be thrown and end the test run; close follows it
    // anyway.
    socket.on('error', () => {})
    socket.on('close', () => resolve())
  })
}

it('outlasts every request, answers what it has taken when it is stopped, and leaves nothing behind', async () => {
  const server = await startServer()
  const upgrade = 'Host: x\r\nConnection: Upgrade\r\nUpgrade: websocket\r\nSec-WebSocket-Version: 13'
  const key = 'Sec-WebSocket-Key: dGhlIHNhbXBsZSBub25jZQ=='
  // Targets that no URL parser takes, with and without an upgrade, bytes that are no valid
  // WebSocket frame straight after a handshake, and a percent escape that is no complete UTF-8.
  // The load below then needs the same process to be still alive.
  for (const text of [
    `GET //: HTTP/1.1\r\n${upgrade}\r\n\r\n`,
    `GET http://[ HTTP/1.1\r\n${upgrade}\r\n\r\n`,
    `GET /realtime/v1 HTTP/1.1\r\n${upgrade}\r\n${key}\r\n\r\n\xff\xff\xff\xff`,
    'GET http://[ HTTP/1.1\r\nHost: x\r\n\r\n',
    'GET /storage/v1/object/public/%E0/x HTTP/1.1\r\nHost: :::\r\n\r\n',
  ])
    await send(server.port, text)

  const answers: number[] = []
  // Twenty loops ask without a pause until a fetch fails, which is how they notice that the server
  // has gone. Only answers that arrived are recorded.
  const callers = Array.from({ length: 20 }, async () => {
    for (;;) {
      const response = await fetch(`${server.url}/health`).catch(() => null)
      if (!response) return
      answers.push(response.status)
    }
  })
  await vi.waitFor(() => expect(answers.length).toBeGreaterThan(200), { timeout: 60_000 })
  server.kill('SIGINT')
  server.kill('SIGINT')
  expect(await server.exit).toBe(0)
  await Promise.all(callers)
  expect(answers.filter((status) => status !== 200)).toEqual([])
  expect(readdirSync(server.folder)).toEqual(['database'])
  // nobody else on the machine reads what lies there
  expect(statSync(server.folder).mode & 0o077).toBe(0)
})

const programs = findPostgres()
it.skipIf(!programs)('comes back when PostgreSQL dies under writes, with all that it had acknowledged', async () => {
  const postgres = await startPostgres(programs!, ['fsync=off'])
  ends.push(() => postgres.stop())
  const database = await openPostgres({ url: postgres.url, connections: 1, statementSeconds: 30 }, () => {})
  const house = await makeHouse(database)
  const { uid, sid } = await makePerson(database, house, 'admin')
  await database.close()
  const token = await signAccessToken({ settings: { secret } } as Backend, uid, sid)
  const server = await startServer(postgres.url)

  const till = createData({ url: server.url, key: 'public-key', fetch, accessToken: () => Promise.resolve(token) })
  const place = { organization_id: house.organization, branch_id: house.branch }
  // Holds the names whose insert was answered without an error, which is what the server has
  // promised to keep.
  const kept: string[] = []
  const failures = new Set<number>()
  let writing = true
  let next = 0
  const tills = Array.from({ length: 24 }, async () => {
    while (writing) {
      const name = `Category ${next++}`
      const { error } = await till.from('pos_product_categories').insert({ ...place, name })
      if (error) failures.add(error.status)
      else kept.push(name)
    }
  })
  // Three rounds with a crash after the first two; the last shows that writing works again. A
  // round needs at least 301 new acknowledged names, so at least 903 are compared in the end.
  for (let life = 0; life < 3; life++) {
    const before = kept.length
    await vi.waitFor(() => expect(kept.length).toBeGreaterThan(before + 300), { timeout: 60_000 })
    if (life < 2) await postgres.crash()
  }
  writing = false
  // Inserts still on their way settle first and are counted on one side or the other.
  await Promise.all(tills)

  // with this answer a till goes on selling and sends it later
  expect([...failures]).toEqual([503])
  const owner = await openPostgres({ url: postgres.url, connections: 1, statementSeconds: 30 }, () => {})
  const found = await owner.run<{ name: string }>(service, 'select name from pos_product_categories')
  const names = new Set(found.map(({ name }) => name))
  // Compared in one direction only: a row may have been committed just before a crash cut off its
  // answer, and then it is stored without being in kept.
  expect(kept.filter((name) => !names.has(name))).toEqual([])
  await owner.close()
  server.kill('SIGTERM')
  expect(await server.exit).toBe(0)
})
