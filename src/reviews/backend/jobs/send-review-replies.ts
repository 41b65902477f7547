import { job } from '#backend/jobs/job'
import { sendDue } from '../replies/queue'

/** Sends the replies that rules have prepared, each at its own time. */
export default job({
  everyMinutes: 1,
  work: ({ backend }) => sendDue(backend),
})
