import type { Backend } from '../backend'
import { service as asService } from '../database/database'

/** What the service answered to this question, while that still holds. The answer itself may be null. */
export async function answerKnown<T>(
  { database }: Backend,
  service: string,
  question: string,
): Promise<{ answer: T } | undefined> {
  const [known] = await database.run<{ answer: T }>(
    asService,
    'select answer from outside.answers where service = $1 and question = $2 and good_until > now()',
    [service, question],
  )
  return known
}

/** Keeps an answer for everybody who asks the same, and forgets those that have lapsed. */
export async function keepAnswer(
  { database }: Backend,
  service: string,
  question: string,
  answer: unknown,
  days: number,
): Promise<void> {
  await database.run(
    asService,
    `with lapsed as (delete from outside.answers where good_until < now() and (service, question) <> ($1, $2))
     insert into outside.answers (service, question, answer, good_until)
     values ($1, $2, $3::jsonb, now() + make_interval(days => $4))
     on conflict (service, question) do update set answer = excluded.answer, good_until = excluded.good_until`,
    [service, question, JSON.stringify(answer), days],
  )
}
