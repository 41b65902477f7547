import { job } from '#backend/jobs/job'

/** Gives back what guests had ordered and never paid. */
export default job({
  everyMinutes: 10,
  work: ({ run }) => run('select access.drop_unpaid_qr_orders()'),
})
