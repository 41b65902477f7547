import { job } from '#backend/jobs/job'

/** As the hour of a booking comes near, its table is kept; when nobody came, it is free again. */
export default job({
  everyMinutes: 1,
  work: ({ run }) => run('select access.keep_tables()'),
})
