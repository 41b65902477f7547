import { job } from '#backend/jobs/job'
import { sendNotices } from '../gateway/sendNotices'

const atOnce = 100
/** A slow gateway has this long; the rest of its messages waits for the next run. */
const patienceMs = 20_000

/** Tells employees who begin their shift what they must know. */
export default job({
  everyMinutes: 1,
  async work({ backend, run }) {
    await run('select access.plan_notices()')
    await run('select access.write_due_notices()')
    const waiting = await run<{ organization_id: string }>(
      `select organization_id from wa_pending_messages
       where (status = 'approved' and coalesce(claimed_until < now(), true) or status = 'sending' and claimed_until < now())
         and access.is_open(organization_id)
       group by organization_id order by random()`,
    )
    const until = Date.now() + patienceMs
    // each takes the next organisation, so one slow gateway holds up nobody else
    await Promise.all(
      Array.from({ length: atOnce }, async () => {
        for (let next = waiting.pop(); next && Date.now() < until; next = waiting.pop())
          await sendNotices(backend, next.organization_id, { until }).catch((error: Error) =>
            backend.log('error', `WhatsApp notices of ${next!.organization_id}: ${error.message}`),
          )
      }),
    )
  },
})
