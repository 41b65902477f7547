import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { type FunctionContext, refuse } from '#backend/functions/serverFunction'
import { entriesAt, textOf } from '../../payload/entries'
import type { Request } from '../platforms/adapter'
import { type Answer, isReachable, reach } from '../platforms/reach'

/** A branch's link to the aggregator, with how it takes orders now. */
export interface Link {
  id: string
  branch_id: string
  ordering_activated: boolean
  busy_mode: boolean
  busy_extra_minutes: number | null
  busy_until: string | null
  slow_until: string | null
}

export const linkColumns = `id, branch_id, ordering_activated, busy_mode, busy_extra_minutes, busy_until, slow_until`

/** The link of a branch whose delivery page is open to the caller. */
export async function linkOf(branch: string, { run, requireUser }: FunctionContext): Promise<Link> {
  await requireUser()
  const [link] = await run<Link>(
    `select ${linkColumns} from hubrise_connections where branch_id = $1 and connection_status = 'connected'
       and organization_id = any (access.orgs_with('pos', 'pos_can_access_kitchen'))`,
    [branch],
  )
  return link ?? refuse('Ten lokal nie jest połączony z platformami delivery', 404)
}

/** Asks the aggregator on behalf of a branch, and keeps since when that fails. What is not taken is refused. */
export async function askAggregator(backend: Backend, link: string, request: Request): Promise<Answer['body']> {
  if (!isReachable(backend, 'hubrise')) refuse('HubRise nie jest połączone z tym systemem')
  const answer = await reach(backend, 'hubrise', link, request)
  const reason = !answer
    ? 'HubRise nie odpowiada'
    : answer.status === 401 || answer.status === 403
      ? 'HubRise nie przyjmuje klucza tego lokalu'
      : null
  await asService(backend)(
    `update hubrise_connections set last_failed_reason = $2,
       last_failed_at = case when $2::text is not null then coalesce(last_failed_at, now()) end
     where id = $1 and last_failed_reason is distinct from $2`,
    [link, reason],
  )
  if (reason) refuse(reason, 502)
  if (answer!.status >= 300) refuse(`HubRise: ${refusalOf(answer!).slice(0, 200)}`, 502)
  return answer!.body
}

/** What it found wrong and where, as its message alone says only that something is. */
function refusalOf({ status, body }: Answer): string {
  const places = entriesAt(body, 'errors').map(({ field, message }) => [field, message].filter(Boolean).join(' '))
  return places.join(', ') || (textOf(body.message, status) ?? '')
}
