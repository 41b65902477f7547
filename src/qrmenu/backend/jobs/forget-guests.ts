import { job } from '#backend/jobs/job'

/** Sessions end by themselves. An order that nobody has paid for hours is called off, and its table is free again. */
export default job({
  everyMinutes: 30,
  async work({ run }) {
    await run(`delete from qr_menu_sessions where expires_at < now() - interval '1 day'`)
    await run(
      `update pos_orders set status = 'cancelled' where source = 'qr_menu' and status = 'pending'
       and id in (select order_id from qr_menu_orders where payment_status <> 'paid' and created_at < now() - interval '3 hours')`,
    )
  },
})
