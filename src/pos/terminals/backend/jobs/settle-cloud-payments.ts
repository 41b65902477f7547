/*
 * Every minute settles cloud payments that are still waiting, through the same settle that the
 * till's polling uses, so both write the outcome alike.
 */
import { job } from '#backend/jobs/job'
import { findPayment, settle } from '../cloud/payments'

/** Payments for which no till waits any more: the service knows how they ended. */
export default job({
  everyMinutes: 1,
  async work({ backend, run }) {
    const left = await run<{ id: string }>(
      `select id from payment_transactions
       where status = 'waiting' and payment_terminal_id in (select id from payment_terminals where provider = 'gptom')
         and created_at between now() - interval '7 days' and now() - interval '3 minutes'
       order by created_at desc limit 100`,
    )
    // They go one after another, and a failure is logged for its payment alone, so the rest still
    // get their turn.
    for (const { id } of left) {
      const payment = await findPayment(backend, id)
      if (payment)
        await settle(backend, payment).catch((error: Error) =>
          backend.log('warning', `Payment ${id} cannot be settled: ${error.message}`),
        )
    }
  },
})
