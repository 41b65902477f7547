/*
 * Wraps a fetch so that the time when KSeF last answered, or last stayed silent, is kept in
 * ksef_answers, and written again only when the outcome changes or a minute has passed.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'

const EVERY_MS = 60_000
const noted = new WeakMap<Backend, { isAnswer: boolean; at: number }>()

async function note(backend: Backend, isAnswer: boolean): Promise<void> {
  const last = noted.get(backend)
  // Answers at 0, 20 and 30 s with a failure at 10 s make three writes: the answer at 30 s repeats
  // the last outcome within the minute.
  if (last?.isAnswer === isAnswer && Date.now() - last.at < EVERY_MS) return
  noted.set(backend, { isAnswer, at: Date.now() })
  const column = isAnswer ? 'answered_at' : 'silent_at'
  await backend.database
    .run(
      service,
      `insert into ksef_answers (${column}) values (now()) on conflict (is_only) do update set ${column} = now()`,
    )
    // an invoice is worth more than this
    .catch((error: Error) => backend.log('warning', `When KSeF answered was not kept: ${error.message}`))
}

/** Keeps when KSeF last answered; a refusal is an answer, too. */
export function noting(backend: Backend, load: typeof fetch): typeof fetch {
  return async (input, init) => {
    const answer = await load(input, init).catch(async (error: unknown) => {
      await note(backend, false)
      throw error
    })
    await note(backend, answer.status < 500)
    return answer
  }
}
