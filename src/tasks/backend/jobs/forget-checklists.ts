import { job } from '#backend/jobs/job'

/** Users are told that finished checklists are kept for 60 days; their photos go with them. */
export default job({
  at: '03:50',
  isFinal: true,
  work: ({ run }) =>
    run(`delete from checklist_instances where status = 'completed' and completed_at < now() - interval '60 days'`),
})
