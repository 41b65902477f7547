import { job } from '#backend/jobs/job'
import { catchUp } from '../menu/catchUp'

/** Tells the platforms what has run out, where that has not reached them yet. */
export default job({
  everyMinutes: 1,
  work: ({ backend }) => catchUp(backend),
})
