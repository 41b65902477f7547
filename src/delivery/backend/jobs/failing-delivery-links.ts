import { job } from '#backend/jobs/job'
import { askAggregator } from '../connection/link'

/** Asks for the branches whose link to the aggregator has failed, so that the page says when it works again. */
export default job({
  everyMinutes: 3,
  async work({ backend, run }) {
    const failing = await run<{ id: string }>(
      `select id from hubrise_connections where connection_status = 'connected' and last_failed_at is not null
         and access.is_open(organization_id)`,
    )
    // what still fails has been kept as it was
    const ask = ({ id }: { id: string }) =>
      askAggregator(backend, id, { method: 'GET', path: '/location' }).catch(() => {})
    await Promise.all(failing.map(ask))
  },
})
