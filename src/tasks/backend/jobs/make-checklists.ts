import { job } from '#backend/jobs/job'

/** Each day has its checklists, also when nobody opens them. */
export default job({ at: '00:00', work: ({ run }) => run('select access.make_checklists()') })
