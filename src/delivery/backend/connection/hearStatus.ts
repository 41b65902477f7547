import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { refuse } from '#backend/functions/serverFunction'
import { at, parseLeadingNumber, textOf } from '../../payload/entries'
import { instantOf } from '../platforms/readCall'
import { type Link, linkColumns } from './link'
import { type Change, changeStatus } from './restaurantStatus'

const by = { name: null, source: 'platform' } as const

/** What must happen here so that the branch takes orders as the platforms say; nothing when it does already. */
function changesTo(link: Link, mode: string | null, minutes: number | undefined, extraMinutes: number): Change[] {
  if (mode === 'paused') return link.ordering_activated ? [{ action: 'paused', minutes }] : []
  const changes: Change[] = link.ordering_activated ? [] : [{ action: 'resumed' }]
  if (mode === 'busy' && !link.busy_mode) changes.push({ action: 'busy', minutes, extraMinutes })
  if (mode === 'normal' && link.busy_mode) changes.push({ action: 'busy_cleared' })
  return changes
}

/** Somebody has paused or slowed the restaurant at the platforms themselves. Tells whether the call was about that. */
export async function hearStatus(backend: Backend, body: unknown): Promise<boolean> {
  const said = at(body, 'new_state', 'order_acceptance')
  if (said === undefined) return false
  const run = asService(backend)
  const find = () =>
    run<Link>(
      `select ${linkColumns} from hubrise_connections where hubrise_location_id = $1 and connection_status = 'connected'`,
      [textOf(at(body, 'location_id')) ?? ''],
    )
  const [link] = await find()
  if (!link) return refuse('No such restaurant is linked', 404)
  // calls overtake each other: what was changed later stands
  const [later] = await run('select id from hubrise_status_log where hubrise_connection_id = $1 and created_at > $2', [
    link.id,
    instantOf(at(body, 'created_at')) ?? new Date(),
  ])
  if (later) return true
  const until = instantOf(at(said, 'resume_at'))
  const minutes = until ? Math.max(1, Math.round((until.getTime() - Date.now()) / 60_000)) : undefined
  const extraMinutes = parseLeadingNumber(at(said, 'extra_preparation_time'))
  for (const change of changesTo(link, textOf(at(said, 'mode')), minutes, extraMinutes)) {
    const [now] = await find()
    if (now) await changeStatus(backend, now, change, by)
  }
  return true
}
