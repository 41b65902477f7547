import { job } from '#backend/jobs/job'
import { fetchCalls } from '../calls/fetchCalls'

/** Orders whose calls did not reach this server come a minute later, and with its start. */
export default job({
  everyMinutes: 1,
  work: ({ backend }) => fetchCalls(backend),
})
