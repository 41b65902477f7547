import { job } from '#backend/jobs/job'

/** Users are told that their sign-ins, with the places from which they came, are kept for 90 days. */
export default job({
  at: '03:45',
  isFinal: true,
  async work({ run }) {
    for (const table of ['auth_logins', 'login_attempts'])
      await run(`delete from ${table} where created_at < now() - interval '90 days'`)
  },
})
