import { job } from '#backend/jobs/job'
import { handOver } from '../assistant/handOver'

/** What was asked in the website's chat and waits for a person reaches the operator once the visitor has stopped writing. */
export default job({
  everyMinutes: 5,
  async work({ backend, run }) {
    const waiting = await run<{ id: string }>(
      `select id from sales_conversations where awaits_person and updated_at < now() - interval '10 minutes' limit 500`,
    )
    for (const { id } of waiting) await handOver(backend, id)
  },
})
