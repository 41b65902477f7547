import { job } from '#backend/jobs/job'

/** Tells every till that a working day has ended, so that it asks for the fiscal reports of that day. */
export default job({
  at: '05:00',
  async work({ run }) {
    await run('insert into midnight_fiscal_signals default values')
    await run(`delete from midnight_fiscal_signals where created_at < now() - interval '30 days'`)
  },
})
