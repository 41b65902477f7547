import { writeSync } from 'node:fs'
import { readSettings } from '../settings'
import { service } from './database'
import { openDatabase } from './open'

/** At once, as the process may be killed in the next moment; a reader who lags behind is waited for. */
function say(line: string): void {
  for (;;) {
    try {
      return void writeSync(1, `${line}\n`)
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code !== 'EAGAIN') throw error
      Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 1)
    }
  }
}

/** A server process under eight streams of writes. It names each number on its output once the database has it. */
const [folder, first] = process.argv.slice(2) as [string, string]
try {
  const database = await openDatabase(readSettings({ DATA_FOLDER: folder }), () => {})
  await database.run(service, 'select 1')
  let next = Number(first)
  await Promise.all(
    Array.from({ length: 8 }, async () => {
      for (;;) {
        const id = next++
        const sql = `with written as (insert into access.written values ($1) returning id)
          insert into access.written_lines select id, line from written, generate_series(1, 5) line`
        await database.run(service, sql, [id])
        say(String(id))
      }
    }),
  )
} catch (error) {
  say(`refused: ${(error as Error).message}`)
  process.exit(1)
}
