import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { signAsStandIn } from '@/delivery/backend/platforms/reach'
import { callOf, makePlayedOrder, type PlayedDish } from '@/delivery/backend/standIn/playedOrder'
import { standInOf } from '@/delivery/backend/standIn/standIn'

/** A delivery platform as the server's own stand-in plays it: guests order there, and it tells the restaurant. */
export const playWolt = (running: () => Backend, url: string) => ({
  /** No screen links a branch to this platform: whoever runs the server adds the row. */
  link: (organization: string, branch: string) =>
    running().database.run(
      service,
      `insert into delivery_accounts (organization_id, branch_id, platform, store_id) values ($1, $2, 'wolt', $3)`,
      [organization, branch, branch],
    ),
  async takesOrder(store: string, dishes: PlayedDish[]): Promise<string> {
    const backend = running()
    const order = makePlayedOrder('wolt', store, dishes)
    standInOf(backend).orders.set(order.id, order)
    const body = Buffer.from(JSON.stringify(callOf(order)))
    const headers = { 'x-signature': signAsStandIn(backend, 'wolt', body) }
    const { status } = await fetch(`${url}/functions/v1/wolt-calls`, { method: 'POST', headers, body })
    if (status >= 300) throw new Error(`The call of the platform was answered with ${status}`)
    return order.id
  },
})
