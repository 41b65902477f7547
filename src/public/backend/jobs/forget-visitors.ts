import { job } from '#backend/jobs/job'

/** The privacy policy names both times: talks are kept for 90 days, what the operator was told for a year. */
export default job({
  at: '03:35',
  isFinal: true,
  async work({ run }) {
    await run(`delete from sales_conversations where updated_at < now() - interval '90 days'`)
    await run(`delete from operator_messages where created_at < now() - interval '1 year'`)
  },
})
