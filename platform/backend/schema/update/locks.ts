import { setTimeout as wait } from 'node:timers/promises'
import type { DatabaseError } from '../../database/database'
import type { Ask } from '../../database/version'

const LONGEST_MS = 60_000

/**
 * Begins a transaction that has all tables to itself. A sale that waits for one of them holds others, which would have to wait for
 * each other: so it takes all in a moment in which nobody is at any, and otherwise lets go at once and tries again.
 */
export async function beginAlone(ask: Ask): Promise<void> {
  const until = performance.now() + LONGEST_MS
  for (;;) {
    await ask('begin')
    const [found] = await ask<{ tables: string | null }>(`
      select string_agg(oid::regclass::text, ', ' order by oid) as tables from pg_class
      where relkind in ('r', 'p') and relnamespace::regnamespace::text !~ '^pg_|^information_schema$'`)
    if (!found!.tables) return
    try {
      await ask(`set local lock_timeout = '5ms'`)
      await ask(`lock table ${found!.tables} in access exclusive mode`)
      await ask('set local lock_timeout = 0')
      return
    } catch (error) {
      await ask('rollback')
      if (!isHeldUp(error) || performance.now() > until) throw error
      await wait(Math.random() * 50)
    }
  }
}

/** Somebody else holds what is needed, or each waited for the other. */
export const isHeldUp = (error: unknown): boolean => ['55P03', '40P01'].includes((error as DatabaseError).code)
