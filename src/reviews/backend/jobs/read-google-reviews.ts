/*
 * Reads the reviews of connected branches that are due, those waiting longest first. Four workers
 * share one queue and read each connection until `readReviews` reports it complete. A failure is
 * logged and costs only that connection, except for a used-up quota, which stops all workers from
 * starting another.
 */
import { job } from '#backend/jobs/job'
import type { Backend } from '#backend/backend'
import { type Connected, connectionById } from '../connection/connection'
import { GoogleFailure } from '../google/failure'
import { readReviews } from '../reading/readReviews'

const sideBySide = 4

async function readToTheEnd(backend: Backend, connection: Connected, all: boolean): Promise<void> {
  // The loop needs no body, as each call does a part of the work and says whether it was the last.
  // An error ends it and reaches the caller.
  while (!(await readReviews(backend, connection, all)).complete);
}

/** Brings new reviews of all connected branches, and once a day all of them, which shows what was deleted or answered. */
export default job({
  everyMinutes: 5,
  async work({ backend, run }) {
    // The job wakes every 5 minutes, but a connection rests for 15 after its last sync. `all` is
    // true when the last full reading is over a day old or never happened. Connections with a
    // token error are left out, as are those without stored tokens or a chosen location.
    const due = await run<{ id: string; all: boolean }>(
      `select id, coalesce(all_read_at < now() - interval '1 day', true) as all
       from google_reviews_credentials join google_reviews_tokens on credentials_id = id
       where access.is_open(organization_id) and is_active and connection_status <> 'token_error' and google_location_id is not null
         and coalesce(last_sync_at < now() - interval '15 minutes', true)
       order by last_sync_at nulls first`,
    )
    // Shared by the workers: once one meets the quota, the others finish the connection in hand
    // and stop. What is left in the queue waits for a later run.
    let isQuotaUsed = false
    const workers = Array.from({ length: sideBySide }, async () => {
      for (let next = due.shift(); next && !isQuotaUsed; next = due.shift()) {
        const connection = await connectionById(backend, next.id)
        await readToTheEnd(backend, connection!, next.all).catch((error: Error) => {
          isQuotaUsed ||= error instanceof GoogleFailure && error.reason === 'quota'
          backend.log('warning', `The reviews of a branch cannot be read: ${error.message}`)
        })
      }
    })
    await Promise.all(workers)
  },
})
