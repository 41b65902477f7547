import { job } from '#backend/jobs/job'

/** What guests said in private is kept for 30 days, and longer only until somebody has read it. */
export default job({
  everyMinutes: 60,
  isFinal: true,
  work: ({ run }) =>
    run(`delete from review_collection_responses where is_read and created_at < now() - interval '30 days'`),
})
