import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { Run } from '#backend/database/database'
import type { Message } from '#backend/languageModel'

export interface Talk {
  id: string
  /** whether somebody knows where to answer */
  has_contact: boolean
}

export const isId = (id: unknown): id is string =>
  typeof id === 'string' && /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i.test(id)

/** The visitor's own talk, or a new one when it is not his or is gone; with what he has just said. */
export async function hearVisitor(
  backend: Backend,
  { id, visitor, source, message }: { id: unknown; visitor: string; source: string; message: string },
): Promise<Talk> {
  const [talk] = await asService(backend)<Talk>(
    `with known as (
       update sales_conversations set updated_at = now() where id = $1 and visitor = $2
       returning id, contact is not null as has_contact
     ), begun as (
       insert into sales_conversations (visitor, source)
       select $2, nullif($3, '') where not exists (select from known) returning id, false as has_contact
     ), talk as (
       select * from known union all select * from begun
     ), said as (
       insert into sales_messages (conversation_id, role, content) select id, 'user', $4 from talk
     )
     select * from talk`,
    [isId(id) ? id : null, visitor, source, message],
  )
  return talk!
}

/** Keeps the answer, and whether a person has to give another one. */
export async function keepAnswer(backend: Backend, id: string, answer: string, awaitsPerson: boolean): Promise<void> {
  await asService(backend)(
    `with said as (insert into sales_messages (conversation_id, role, content) values ($1, 'assistant', $2))
     update sales_conversations set updated_at = now(), awaits_person = awaits_person or $3 where id = $1`,
    [id, answer, awaitsPerson],
  )
}

/** The last of what was said, in its order. */
export const readTalk = (run: Run, id: string, most: number): Promise<Message[]> =>
  run<Message>(
    `select role, content from (
       select id, role, content from sales_messages where conversation_id = $1 order by id desc limit $2) latest
     order by id`,
    [id, most],
  )
