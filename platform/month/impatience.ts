import { setTimeout as wait } from 'node:timers/promises'

/** What may reach the backend twice: devices send it again when an answer is slow, and people press again. */
const repeated = new Set([
  'answer_receipt',
  'close_cashier_shift',
  'confirm_branch_transfer',
  'create_pos_order',
  'finish_inventory_count',
  'hold_payment',
  'loyalty_take_reward',
  'open_cashier_shift',
  'process_inter_org_receipt',
  'process_inter_org_shipment',
  'qr_menu_submit_order',
  'receive_stock',
  'record_lan_terminal_transaction',
  'record_warehouse_movement',
  'register_work_time',
  'save_absence',
  'save_counted_quantity',
  'save_daily_report',
  'save_expense',
  'save_inter_org_order',
  'save_pos_order_to_kitchen',
  'serve_pos_order',
  'set_expense_payment',
  'set_inter_org_order_status',
  'start_inventory_count',
  'void-order',
])
/** What gives the same answer when it is asked again later. Of the others a person sees that it has been done. */
const sameAgain = new Set(['create_pos_order', 'receive_stock', 'record_warehouse_movement', 'save_expense'])
let calls = 0

interface Restarting {
  throws: (sides: number) => number
  restarts: () => Promise<void>
}

/**
 * Asks the backend, every third time twice at the same moment; the good answer counts. Now and then the server stops
 * while it is asked, and is asked again once it is back.
 */
export async function asksImpatiently(server: Restarting, address: string, init?: RequestInit): Promise<Response> {
  const name = new URL(address).pathname.split('/').at(-1)!
  if (sameAgain.has(name) && server.throws(300) === 0) {
    const lost = fetch(address, init).catch(() => null)
    await wait(server.throws(12))
    await server.restarts()
    await lost
    return fetch(address, init)
  }
  if (!repeated.has(name) || (calls += 1) % 3 > 0) return fetch(address, init)
  const [first, second] = await Promise.all([fetch(address, init), fetch(address, init)])
  return first.ok ? first : second
}
