import { job } from '#backend/jobs/job'
import { eraseOrganization } from '../eraseOrganization'

/** Whoever deletes an organisation has 30 days to think better of it, unless the operator ends them. */
export default job({
  everyMinutes: 1,
  async work({ run }) {
    const due = await run<{ id: string }>('select id from organizations where deletion_scheduled_at <= now()')
    // one that cannot go holds up no other
    const failures: unknown[] = []
    for (const { id } of due) await eraseOrganization(run, id).catch((error: unknown) => failures.push(error))
    if (failures.length) throw new AggregateError(failures, failures.map(String).join('; '))
  },
})
