import { job } from '#backend/jobs/job'
import { followNotices } from '../calls/notices'

/** Fetches the orders that platforms have told of while they could not be fetched. */
export default job({
  // whenever the server looks for work: some orders have to be answered within three minutes
  everyMinutes: 0.1,
  work: ({ backend }) => followNotices(backend),
})
