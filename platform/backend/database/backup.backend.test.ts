/*
 * Has a login role without special rights open one database, which makes its schema, carries it
 * over to a second with pg_dump and pg_restore, and opens that one to see that nothing is left to
 * do.
 */
import { execFileSync } from 'node:child_process'
import { join } from 'node:path'
import { expect, it } from 'vitest'
import { findPostgres, startPostgres } from '../testing/postgresServer'
import { Connection } from './connection'
import { openPostgres } from './postgres'

const programs = findPostgres()

it.skipIf(!programs)('comes back whole from a backup, also with an owner who rules nothing but it', async () => {
  const server = await startPostgres(programs!, ['fsync=off'])
  const at = (name: string, user = 'kelmora') => server.url.replace('postgres@', `${user}@`).replace(/[^/]*$/, name)
  // PostgreSQL copies a template only while nobody else is connected to it, so the session that
  // copies postgres sits in template1.
  const administrator = await Connection.open(at('template1', 'postgres'), {})
  for (const statement of [
    'create role anon nologin',
    'create role authenticated nologin',
    'create role service nologin bypassrls',
    'create role kelmora login',
    'grant anon, authenticated, service to kelmora',
    'create database kelmora owner kelmora template postgres',
    'create database restored owner kelmora template postgres',
  ])
    await administrator.session.run('', statement, [])
  const said: string[] = []
  const open = (name: string) =>
    openPostgres({ url: at(name), connections: 2, statementSeconds: 30 }, (_, text) => void said.push(text))

  await (await open('kelmora')).close()
  const backup = execFileSync(join(programs!, 'pg_dump'), ['-Fc', at('kelmora')], { maxBuffer: 2 ** 28 })
  execFileSync(join(programs!, 'pg_restore'), ['--exit-on-error', '-d', at('restored')], { input: backup })
  // Forgets what opening the first database reported, so that the check at the end covers the
  // restored one alone.
  said.length = 0
  await (await open('restored')).close()
  // it is what it was, and nothing had to be made or changed
  expect(said).toEqual([])
  await administrator.close()
  await server.stop()
})
