import { pause } from '@/core/waiting'

/** Asks again when the backend was not reached or was in trouble: guests' networks are bad. */
export async function patiently<Result extends { error: { status: number } | null }>(
  ask: () => PromiseLike<Result>,
  pauses = [500, 2000, 4000],
): Promise<Result> {
  const answer = await ask()
  const { error } = answer
  const [next, ...rest] = pauses
  if (!error || (error.status > 0 && error.status < 500) || next === undefined) return answer
  await pause(next)
  return patiently(ask, rest)
}
