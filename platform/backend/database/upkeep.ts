/*
 * Looks once a minute for tables with enough dead, changed or new rows, or with old transaction
 * ids, vacuums and analyses them, and writes a checkpoint when the log has grown. A round that
 * fails is logged, and a later one tries again.
 */
import type { Log } from '../backend'
import type { Ask } from './version'

/** What a PostgreSQL server does by itself and the embedded engine does not. */
export async function keepUp(ask: Ask): Promise<void> {
  await ask('select pg_stat_force_next_flush()')
  // A table of 1000 rows is due with 251 dead rows, or with 151 changed since it was last
  // analysed.
  const due = await ask<{ name: string }>(`
    select relid::regclass::text as name
    from pg_stat_all_tables join pg_class on pg_class.oid = relid
    where relkind in ('r', 'm') and relpersistence <> 't' and (
      n_dead_tup > 50 + 0.2 * greatest(reltuples, 0)
      or n_mod_since_analyze > 50 + 0.1 * greatest(reltuples, 0)
      or n_ins_since_vacuum > 1000 + 0.2 * greatest(reltuples, 0)
      or age(relfrozenxid) > 200000000)`)
  for (const { name } of due) await ask(`vacuum (analyze) ${name}`)
  const [log] = await ask<{ written: number; old: boolean }>(`
    select pg_wal_lsn_diff(pg_current_wal_insert_lsn(), redo_lsn) as written,
      now() - checkpoint_time > interval '5 minutes' as old
    from pg_control_checkpoint()`)
  // With the last checkpoint over five minutes old, more than one megabyte of log is enough;
  // before that it takes more than 32.
  if (log!.written > (log!.old ? 1 : 32) * 1024 * 1024) await ask('checkpoint')
}

/** Keeps the database up once a minute. */
export function keepUpRegularly(ask: Ask, log: Log): () => void {
  let running = false
  let stopped = false
  const timer = setInterval(async () => {
    if (running) return
    running = true
    await keepUp(ask).catch((error: Error) => {
      if (!stopped) log('warning', `the database's upkeep failed: ${error.message}`)
    })
    running = false
  }, 60_000)
  timer.unref()
  return () => {
    stopped = true
    clearInterval(timer)
  }
}
