import { job } from '#backend/jobs/job'
import { eraseOrganizations } from '../eraseOrganization'

/** The operator can end the 30 days. What cannot go within the hour is tried again at night. */
export default job({
  everyMinutes: 1,
  isFinal: true,
  work: ({ run }) =>
    eraseOrganizations(
      run,
      `deletion_scheduled_at between now() - interval '1 hour' and deleted_at + interval '29 days'`,
    ),
})
