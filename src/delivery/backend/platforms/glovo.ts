import { textOf } from '../../payload/entries'
import { type Adapter, usualRequests } from './adapter'
import { directOrder, flatOrder } from './readCall'

const columnsOf = flatOrder('glovo', 'grosze')

export const glovo: Adapter = {
  name: 'Glovo',
  ...directOrder('glovo'),
  states: { accept: 'accepted', cancel: 'cancelled', ready: 'ready_for_pickup' },
  readOrder: (order) => ({
    ...columnsOf(order),
    glovo_order_code: textOf(order.order_code),
    special_requirements: textOf(order.special_requirements, order.special_instructions),
  }),
  ...usualRequests(),
}
