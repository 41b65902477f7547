import { textOf } from '../../payload/entries'
import { type Adapter, usualRequests } from './adapter'
import { directOrder, flatOrder, readCall } from './readCall'

const columnsOf = flatOrder('wolt', 'grosze')

export const wolt: Adapter = {
  name: 'Wolt',
  ...directOrder('wolt'),
  states: { accept: 'acknowledged', deny: 'rejected', cancel: 'refunded', ready: 'ready' },
  readCall(body) {
    const call = readCall(body)
    // says only that somebody has looked at it: it still waits for an answer
    return call.state === 'fetched' ? { ...call, state: 'received' } : call
  },
  readOrder: (order) => ({ ...columnsOf(order), wolt_display_id: textOf(order.display_id, order.order_number) }),
  ...usualRequests(),
}
