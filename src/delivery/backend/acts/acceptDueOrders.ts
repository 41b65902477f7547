import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import { actOnOrder, type OpenOrder, openOrder } from './answerOrder'

interface DueOrder extends OpenOrder {
  ready_at: string
}

/**
 * Accepts the orders whose branch has them accept themselves, once they have waited as long as it wants: nobody needs to
 * have a page open. What a platform did not take is tried again after a minute, for an hour. Uber Eats has ended an order after
 * ten minutes without an answer, and tells nobody.
 */
export async function acceptDueOrders(backend: Backend): Promise<void> {
  const due = await asService(backend)<DueOrder>(
    `select asked.*, now() + make_interval(mins => coalesce(nullif(link.default_prep_time_minutes, 0), 10)
         + case when link.busy_mode then coalesce(link.busy_extra_minutes, 0) else 0 end) as ready_at
     from (${openOrder('hubrise')}) asked
     join hubrise_orders placed on placed.id = asked.id
     join hubrise_connections link on link.id = placed.hubrise_connection_id and link.branch_id = placed.branch_id
     where link.auto_accept_orders and link.connection_status = 'connected' and placed.hubrise_status in ('new', 'received')
       and placed.created_at > now() - interval '1 hour' and access.is_open(placed.organization_id)
       and coalesce(platform_placed_at, placed.created_at)
         <= now() - make_interval(secs => coalesce(nullif(link.auto_accept_delay_seconds, 0), 60))
       and not (platform is not distinct from 'uber_eats'
         and coalesce(platform_placed_at, placed.created_at) < now() - interval '10 minutes')
       and not exists (
         select from delivery_acts where order_id = placed.id and created_at > now() - interval '1 minute')`,
  )
  await Promise.all(
    due.map(async ({ ready_at, ...order }) => {
      const told = { act: 'accept', readyAt: new Date(ready_at) } as const
      const { success, error } = await actOnOrder(backend, 'hubrise', order, told, null)
      if (!success) backend.log('warning', `order ${order.order_id} did not accept itself: ${error}`)
    }),
  )
}
