/*
 * Describes Pyszne.pl with the shared call reader and columns, adding the fields in which its
 * orders differ and the requests from usualRequests.
 */
import { at, textOf } from '../../payload/entries'
import { type Adapter, usualRequests } from './adapter'
import { directOrder, flatOrder } from './readCall'

/**
 * The total is divided by 100, the fee and tip are not.
 */
const columnsOf = flatOrder('pyszne', 'grosze')

export const pyszne: Adapter = {
  name: 'Pyszne.pl',
  ...directOrder('pyszne'),
  states: { accept: 'accepted', deny: 'rejected', cancel: 'cancelled' },
  // Takes the shared columns without the two that hold a whole name and a whole address, and reads
  // their parts from customer and address instead.
  readOrder(order) {
    // its guests and addresses stand in parts
    const { customer_name: _name, delivery_address: _address, ...columns } = columnsOf(order)
    return {
      ...columns,
      third_party_order_reference: textOf(order.reference),
      customer_first_name: textOf(at(order, 'customer', 'first_name')),
      customer_last_name: textOf(at(order, 'customer', 'last_name')),
      delivery_line_one: textOf(at(order, 'address', 'line_one')),
      delivery_line_two: textOf(at(order, 'address', 'line_two')),
      delivery_city: textOf(at(order, 'address', 'city')),
      delivery_postcode: textOf(at(order, 'address', 'postcode')),
      delivery_notes: textOf(order.delivery_notes),
      kitchen_notes: textOf(order.kitchen_notes),
    }
  },
  ...usualRequests(),
}
