import { job } from '#backend/jobs/job'

/** Users are told that finished tasks are kept for 60 days; their answers and photos go with them. */
export default job({
  at: '03:55',
  isFinal: true,
  work: ({ run }) => run(`delete from tasks where status = 'done' and completed_at < now() - interval '60 days'`),
})
