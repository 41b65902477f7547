import type { Run } from '#backend/database/database'
import type { Message } from '#backend/languageModel'
import { textOf } from '../visitors'

export interface Talk {
  id: string
  /** somebody knows where to answer */
  has_contact: boolean
  awaits_person: boolean
}

export const isId = (id: unknown): id is string =>
  typeof id === 'string' && /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i.test(id)

const columns = 'id, contact is not null as has_contact, awaits_person'

/** The visitor's own talk, or a new one when it is not his or is gone. */
export async function openTalk(run: Run, id: unknown, visitor: string, source: string): Promise<Talk> {
  const [known] = isId(id)
    ? await run<Talk>(`select ${columns} from sales_conversations where id = $1 and visitor = $2`, [id, visitor])
    : []
  if (known) return known
  const [begun] = await run<Talk>(
    `insert into sales_conversations (visitor, source) values ($1, nullif($2, '')) returning ${columns}`,
    [visitor, source],
  )
  return begun!
}

/** The last of what was said, in its order. */
export const readTalk = (run: Run, id: string, most: number): Promise<Message[]> =>
  run<Message>(
    `select role, content from (
       select id, role, content from sales_messages where conversation_id = $1 order by id desc limit $2) latest
     order by id`,
    [id, most],
  )

/** What the visitor wrote since the server last heard him, as when his network was gone: his page shows it as said. */
export function unheardOf(shown: unknown, heard: readonly Message[], longest: number): string[] {
  if (!Array.isArray(shown)) return []
  const written = (shown.slice(-10) as Partial<Message>[])
    .filter((entry) => entry?.role === 'user' && typeof entry.content === 'string')
    .map(({ content }) => textOf(content!.slice(0, longest), 'Wiadomość', longest))
    .filter(Boolean)
  const known = new Set(heard.map(({ content }) => content))
  return written.slice(written.findLastIndex((text) => known.has(text)) + 1)
}

export async function keepQuestion(run: Run, id: string, question: string): Promise<void> {
  await run(`insert into sales_messages (conversation_id, role, content) values ($1, 'user', $2)`, [id, question])
}

/** Keeps the answer, unless another one has come before it, and whether a person has to give his. */
export async function keepAnswer(run: Run, id: string, answer: string, awaitsPerson: boolean): Promise<void> {
  await run(
    `with said as (
       insert into sales_messages (conversation_id, role, content)
       select $1, 'assistant', $2
       where (select role from sales_messages where conversation_id = $1 order by id desc limit 1) = 'user'
     )
     update sales_conversations set updated_at = now(), awaits_person = awaits_person or $3 where id = $1`,
    [id, answer, awaitsPerson],
  )
}
