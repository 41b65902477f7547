import { job } from '#backend/jobs/job'
import { settleUnanswered } from '../acts/settleUnanswered'

/** Orders leave the list of those to answer also when their platform's last word has not come. */
export default job({
  everyMinutes: 5,
  work: ({ backend }) => settleUnanswered(backend),
})
