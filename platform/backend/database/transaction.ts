import { type Claims, DatabaseError, type Run } from './database'
import type { Session } from './session'

/** How long a transaction may do nothing: whatever it has locked is locked for everybody meanwhile. */
const idleSeconds = 10

/** Several statements on a session that nobody else uses meanwhile, all of them or none. */
export async function transact<Result>(
  session: Session,
  claims: Claims,
  work: (run: Run) => Promise<Result>,
): Promise<Result> {
  // the claims last as long as the transaction that begins behind them in the same request
  await session.run('', 'begin', [], claims)
  let ended = false
  let running = 0
  let idleTooLong!: (error: DatabaseError) => void
  const idle = new Promise<never>((_, reject) => (idleTooLong = reject))
  const rest = () =>
    setTimeout(() => {
      const reason = `a transaction did nothing for ${idleSeconds} seconds and was rolled back`
      idleTooLong(
        new DatabaseError(reason, '25P03', null, 'Inside a transaction, use its own run and wait for nothing else.'),
      )
    }, idleSeconds * 1000)
  let timer = rest()

  const run: Run = async <Row>(sql: string, values: Parameters<Run>[1] = []) => {
    if (ended) throw new DatabaseError('the transaction has ended', '25P01')
    clearTimeout(timer)
    running++
    try {
      return (await session.run<Row>(claims.role, sql, values)).rows
    } finally {
      if (--running === 0 && !ended) timer = rest()
    }
  }
  try {
    const result = await Promise.race([work(run), idle])
    ended = true
    const { tag } = await session.run('', 'commit', [])
    if (tag !== 'COMMIT')
      throw new DatabaseError('the transaction was rolled back because one of its statements had failed', '25P02')
    return result
  } catch (error) {
    if (!ended) {
      ended = true
      // a session that is lost has rolled back by itself
      await session.run('', 'rollback', []).catch(() => {})
    }
    throw error
  } finally {
    clearTimeout(timer)
  }
}
