import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { tellOperator } from '../visitors'
import { isId, readTalk } from './talks'

/** Of a longer talk, the end. */
const longestTalk = 60

/**
 * Gives a talk to the operator, with how its visitor can be reached if he has said so now or before. False where there is no such
 * talk.
 */
export const handOver = (backend: Backend, id: unknown, lead?: Record<string, string | undefined>): Promise<boolean> =>
  backend.database.transaction(service, async (run) => {
    if (!isId(id)) return false
    const [talk] = await run<{ source: string | null; contact: Record<string, string> | null }>(
      `update sales_conversations set awaits_person = false, contact = coalesce($2, contact) where id = $1
       returning source, contact`,
      [id, lead ?? null],
    )
    if (!talk) return false
    const said = (await readTalk(run, id, longestTalk)).map(
      ({ role, content }) => `${role === 'user' ? 'Gość' : 'Doradca'}: ${content}`,
    )
    const told = { ...talk.contact, source: talk.source ?? undefined }
    await tellOperator(run, lead ? 'lead' : 'chat', told, said.join('\n\n'))
    return true
  })
