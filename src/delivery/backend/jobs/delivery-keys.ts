import { job } from '#backend/jobs/job'
import { woltKey } from '../platforms/woltKey'

/** Renews the keys of restaurants that have not needed them for days: after a month without use they are good for nothing. */
export default job({
  at: '04:40',
  async work({ backend, run }) {
    const idle = await run<{ id: string }>(
      `select id from delivery_accounts where platform = 'wolt' and is_active and refused_at is null
         and (credentials ->> 'expires_at')::timestamptz < now() - interval '3 days'`,
    )
    for (const { id } of idle) await woltKey({ backend, account: id })
  },
})
