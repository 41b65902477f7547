import { job } from '#backend/jobs/job'

/** Users are told that their talks with the assistant are kept for 90 days. */
export default job({
  at: '03:40',
  isFinal: true,
  work: ({ run }) => run(`delete from assistant_conversations where updated_at < now() - interval '90 days'`),
})
