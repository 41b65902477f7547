import { job } from '#backend/jobs/job'
import { eraseOrganizations } from '../eraseOrganization'

/** Whoever deletes an organisation has 30 days to think better of it. It goes in a night, when nobody waits for the database. */
export default job({ at: '03:05', isFinal: true, work: ({ run }) => eraseOrganizations(run, 'true') })
