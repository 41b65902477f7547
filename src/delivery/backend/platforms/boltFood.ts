/*
 * Describes Bolt Food for the code shared by all platforms, from the common order form and the
 * usual requests.
 */
import { textOf } from '../../payload/entries'
import { type Adapter, usualRequests } from './adapter'
import { directOrder, flatOrder } from './readCall'

const columnsOf = flatOrder('bolt', 'złote')

/**
 * A reasonId that is not among the codes below is sent as 'other'.
 */
export const boltFood: Adapter = {
  name: 'Bolt Food',
  ...directOrder('bolt'),
  states: { accept: 'accepted', deny: 'rejected', cancel: 'cancelled', ready: 'ready' },
  readOrder: (order) => ({
    ...columnsOf(order),
    bolt_reference_id: textOf(order.reference_id),
    extended_order_id: textOf(order.extended_order_id),
  }),
  ...usualRequests({
    overloaded: 'too_many_orders',
    do_not_wish_to_serve: 'do_not_wish_to_serve_this_client',
    other: 'other',
  }),
}
