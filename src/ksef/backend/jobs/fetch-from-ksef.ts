/*
 * Each minute, begins a fetch for every credential whose interval has run out and moves all open
 * fetches on. The fetching code is loaded only when there is work, and the clean-up of week-old
 * rows happens only in such a run.
 */
import { job } from '#backend/jobs/job'

/** Begins the fetches that are due, and goes on with those that were begun. */
export default job({
  everyMinutes: 1,
  async work({ backend, run }) {
    // With an interval of 6 hours, a sync at 08:00 is due again after 14:00; one that never ran is
    // due at once. A fetch begun within the last hour holds back another.
    const due = await run<{ id: string }>(
      `select id from ksef_credentials credential
       where is_active and auto_sync_enabled and access.is_open(organization_id)
         and coalesce(last_sync_at, '-infinity') < now() - auto_sync_interval_hours * interval '1 hour'
         and not exists (select from ksef_fetches where ksef_credential_id = credential.id and created_at > now() - interval '1 hour')`,
    )
    // Asked twice: first to see whether there is work, then again after beginFetch, so that new
    // fetches are advanced in the same run.
    const open = () =>
      run<{ id: string }>(
        `select id from ksef_fetches where not is_done and next_attempt_at <= now() and access.is_open(organization_id)
         order by created_at`,
      )
    if (due.length === 0 && (await open()).length === 0) return
    const { advanceFetch, beginFetch, makesExpenses } = await import('../fetching/fetch')
    const { readCredential } = await import('../system/connection')
    const { sideBySide } = await import('../system/sideBySide')
    for (const { id } of due) {
      const credential = await readCredential(backend, id)
      await beginFetch(backend, credential, null, makesExpenses(credential))
    }
    await sideBySide(await open(), ({ id }) => advanceFetch(backend, id))
    await run(`delete from ksef_own_documents where created_at < now() - interval '7 days'`)
    await run(`delete from ksef_fetches where is_done and created_at < now() - interval '7 days'`)
  },
})
