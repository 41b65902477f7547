import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { switchWithTill, tell } from './availability'
import type { MenuLink } from './menuOf'

type Behind = MenuLink & { till: string[]; untold: string[] }

/**
 * What has run out is off the platforms a minute later at the latest, also when it was switched off elsewhere than at the till,
 * or when they did not answer.
 */
export async function catchUp(backend: Backend): Promise<void> {
  const links = await asService(backend)<Behind>(
    `select link.id, link.branch_id, link.organization_id, true as is_connected,
       coalesce(array_agg(item.id) filter (where follows_till), '{}') as till,
       coalesce(array_agg(item.id) filter (where not follows_till), '{}') as untold
     from hubrise_catalog_items item join hubrise_connections link on link.id = hubrise_connection_id
     where (follows_till or not is_told) and connection_status = 'connected' and access.is_open(link.organization_id)
     group by link.id`,
  )
  for (const { till, untold, ...link } of links) {
    try {
      if (till.length > 0) await switchWithTill(backend, link, till)
      if (untold.length > 0) await tell(backend, link, untold)
    } catch (error) {
      // the other restaurants do not wait for it
      backend.log('warning', `The platforms do not know what has run out in ${link.branch_id}: ${String(error)}`)
    }
  }
}
