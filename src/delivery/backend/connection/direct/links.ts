import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { type FunctionContext, refuse } from '#backend/functions/serverFunction'
import type { DirectPlatform, PlatformLink } from '../../../serverFunctions'
import { officialAddresses } from '../../platforms/addresses'
import { pauseShops } from '../../acts/tellShops'
import { minutesOf } from '../restaurantStatus'
import { isReachable, reach } from '../../platforms/reach'

export interface Branch {
  id: string
  organization_id: string
}

/** A branch of a company that the caller runs. */
export async function ownBranch(branch: string, { run, requireUser }: FunctionContext): Promise<Branch> {
  await requireUser()
  const [found] = await run<Branch>(
    'select id, organization_id from branches where id = $1 and organization_id = any (access.admin_orgs())',
    [branch],
  )
  return found ?? refuse('Restaurację łączy administrator firmy', 403)
}

/** Refuses whoever does not see the branch's delivery page. */
async function requireSight(branch: string, { run, requireUser }: FunctionContext): Promise<void> {
  await requireUser()
  const [seen] = await run(
    `select id from branches where id = $1 and id = any (access.branches('pos'))
       and organization_id = any (access.orgs_with('pos', 'pos_can_access_kitchen'))`,
    [branch],
  )
  if (!seen) refuse('Nie masz uprawnień do tego lokalu', 403)
}

/** The platforms that this server can reach, each with the branch's restaurant there. */
export async function listLinks(branch: string, context: FunctionContext): Promise<PlatformLink[]> {
  await requireSight(branch, context)
  const { backend } = context
  const links = await asService(backend)<PlatformLink>(
    `select platform, string_agg(coalesce(store_name, store_id), ', ' order by created_at) as restaurant,
       bool_or(refused_at is not null) as is_refused,
       max(paused_until) filter (where paused_until > now()) as paused_until
     from delivery_accounts where branch_id = $1 and is_active group by platform`,
    [branch],
  )
  return (Object.keys(officialAddresses) as DirectPlatform[])
    .filter((platform) => isReachable(backend, platform))
    .map(
      (platform) =>
        links.find((link) => link.platform === platform) ?? {
          platform,
          restaurant: null,
          is_refused: false,
          paused_until: null,
        },
    )
}

/** Stops new orders for so many minutes, or lets them come again, where no aggregator does that for all platforms. */
export async function pauseLinks(branch: string, minutes: number | null, context: FunctionContext): Promise<void> {
  await requireSight(branch, context)
  const until = minutes === null ? null : new Date(Date.now() + minutesOf(minutes) * 60_000).toISOString()
  const deaf = await pauseShops(context.backend, branch, { isPaused: minutes !== null, until })
  if (deaf.length > 0) refuse(`${deaf.join(', ')}: brak odpowiedzi. Zrób to w aplikacji platformy.`, 502)
}

export interface Restaurant {
  platform: DirectPlatform
  store_id: string
  store_name?: string | null
  credentials?: object
}

/** Orders of this restaurant come to the branch from now on. */
export async function keepLink(
  backend: Backend,
  { id: branch, organization_id }: Branch,
  { platform, store_id, store_name = null, credentials = {} }: Restaurant,
): Promise<void> {
  const run = asService(backend)
  // what another branch knew of its dishes is not this one's
  await run(
    'delete from delivery_accounts where platform = $1 and store_id = $2 and branch_id <> $3 and not is_active',
    [platform, store_id, branch],
  )
  const kept = await run(
    `insert into delivery_accounts as known (organization_id, branch_id, platform, store_id, store_name, credentials)
     values ($1, $2, $3, $4, $5, $6)
     on conflict (platform, store_id) do update set is_active = true, store_name = excluded.store_name,
       credentials = excluded.credentials, refused_at = null, renewing_since = null
     where known.branch_id = excluded.branch_id
     returning id`,
    [organization_id, branch, platform, store_id, store_name, credentials],
  )
  if (kept.length === 0) refuse('Ta restauracja jest już połączona z innym lokalem', 409)
}

/** Orders of the branch's restaurants there no longer come. */
export async function endLinks(backend: Backend, { id: branch }: Branch, platform: DirectPlatform): Promise<void> {
  const run = asService(backend)
  const ended = await run<{ id: string; store_id: string }>(
    `select id, store_id from delivery_accounts where branch_id = $1 and platform = $2 and is_active`,
    [branch, platform],
  )
  // as long as Uber Eats sends its orders here, nobody can accept them there
  if (platform === 'uber_eats')
    for (const { id, store_id } of ended) {
      const answer = await reach(backend, platform, id, {
        method: 'DELETE',
        path: `/v1/eats/stores/${encodeURIComponent(store_id)}/pos_data`,
      })
      // the owner may have ended it there himself
      if (!answer || (answer.status >= 300 && ![403, 404].includes(answer.status)))
        refuse('Uber Eats nie odpowiada. Spróbuj za chwilę', 502)
    }
  await run(
    `update delivery_accounts set is_active = false, credentials = '{}', refused_at = null
     where id = any ($1)`,
    [ended.map(({ id }) => id)],
  )
}
