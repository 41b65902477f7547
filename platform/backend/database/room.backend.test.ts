/*
 * Fills a real server's lock table from one session while `openPostgres` makes its schema, so that
 * the first try fails and a later one succeeds.
 */
import { expect, it } from 'vitest'
import { findPostgres, startPostgres } from '../testing/postgresServer'
import { Connection } from './connection'
import { openPostgres } from './postgres'

const programs = findPostgres()

it.skipIf(!programs)('waits while other installations fill the room for locks of the whole server', async () => {
  const server = await startPostgres(programs!, ['fsync=off', 'max_connections=20'])
  const other = await Connection.open(server.url, {})
  const ask = (sql: string) => other.session.run('', sql, [])
  // Session-level advisory locks outlast the statement that fails, so the table stays full.
  await expect(ask('select pg_advisory_lock(place) from generate_series(1, 1000000) place')).rejects.toThrow(
    'out of shared memory',
  )
  // Leaves room to connect and begin, but not for a whole schema.
  await ask('select pg_advisory_unlock(place) from generate_series(1, 500) place')
  const said: string[] = []
  const opening = openPostgres({ url: server.url, connections: 2, statementSeconds: 30 }, (_, text) => {
    // it has failed once, and finds room the second time
    if (said.push(text) === 2) void ask('select pg_advisory_unlock_all()')
  })
  await (await opening).close()
  expect(said.length).toBeGreaterThan(1)
  // The rollback leaves the database empty, so each try logs the same line.
  expect(new Set(said).size).toBe(1)
  await other.close()
  await server.stop()
})
