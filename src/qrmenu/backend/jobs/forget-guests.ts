import { job } from '#backend/jobs/job'

/** Sessions end by themselves; their orders stay. */
export default job({
  everyMinutes: 30,
  isFinal: true,
  work: ({ run }) => run(`delete from qr_menu_sessions where expires_at < now() - interval '1 day'`),
})
