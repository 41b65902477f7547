import { job } from '#backend/jobs/job'
import { acceptDueOrders } from '../acts/acceptDueOrders'
import { type Link, linkColumns } from '../connection/link'
import { changeStatus } from '../connection/restaurantStatus'

/** Ends pauses and slow modes whose time is up, and accepts the orders that are to accept themselves. */
export default job({
  // whenever the server looks for work, which is every ten seconds
  everyMinutes: 0.1,
  async work({ backend, run }) {
    const due = await run<Link>(
      `select ${linkColumns} from hubrise_connections where connection_status = 'connected'
         and (not ordering_activated and busy_until <= now() or busy_mode and slow_until <= now())
         and access.is_open(organization_id)`,
    )
    for (const link of due) {
      const isPauseOver =
        !link.ordering_activated && link.busy_until !== null && new Date(link.busy_until) <= new Date()
      await changeStatus(
        backend,
        link,
        { action: isPauseOver ? 'resumed' : 'busy_cleared' },
        { name: null, source: 'clock' },
      )
    }
    await acceptDueOrders(backend)
  },
})
