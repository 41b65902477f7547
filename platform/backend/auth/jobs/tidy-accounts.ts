import { job } from '../../jobs/job'
import { removeUnconfirmed } from '../links'

/** Accounts that nobody confirmed, and everything of a sign-in that has lapsed for good. */
export default job({
  everyMinutes: 10,
  isFinal: true,
  async work({ run }) {
    await removeUnconfirmed(run)
    for (const lapsed of [
      'auth.links where expires_at < now()',
      "auth.codes where sent_at < now() - interval '1 day'",
      // later than the longest time for which they are counted: somebody may be at the next one
      "auth.tries where since < now() - interval '2 days'",
      'auth.trusted_browsers where expires_at < now()',
      "auth.known_browsers where seen_at < now() - interval '180 days'",
      'auth.code_sessions where expires_at < now()',
      "verified_sessions where expires_at < now() - interval '7 days'",
      "auth.sessions where ended_at < now() - interval '2 days' or renewed_at < now() - interval '60 days'",
    ])
      await run(`delete from ${lapsed}`)
  },
})
