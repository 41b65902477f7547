import { setTimeout as wait } from 'node:timers/promises'
import type { Backend } from '../backend'
import { service as asService } from '../database/database'

/**
 * Waits until this service may be asked again, which all server processes do one after the other with a pause between them.
 * False when too many wait already.
 */
export async function waitForTurn(
  { database }: Backend,
  service: string,
  { pauseSeconds, longestSeconds }: { pauseSeconds: number; longestSeconds: number },
): Promise<boolean> {
  const [turn] = await database.run<{ seconds: number | null }>(
    asService,
    `select extract(epoch from outside.take_turn($1, make_interval(secs => $2), make_interval(secs => $3))
       - clock_timestamp())::float as seconds`,
    [service, pauseSeconds, longestSeconds],
  )
  if (turn!.seconds === null) return false
  if (turn!.seconds > 0) await wait(turn!.seconds * 1000)
  return true
}
