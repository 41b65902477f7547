import { job } from '#backend/jobs/job'

/** Sends what waits, asks after what was sent, and fetches receipts. */
export default job({
  everyMinutes: 1,
  async work({ backend, run }) {
    const due = await run<{ id: string; credential: string | null }>(
      `select id, ksef_credential_id as credential from ksef_outgoing_invoices
       where next_attempt_at <= now() and (taken_until is null or taken_until < now()) order by created_at limit 500`,
    )
    if (due.length === 0) return
    // what speaks to KSeF is large, and many restaurants never need it
    const { advance } = await import('../sending/send')
    const stuck = new Set<string | null>()
    for (const { id, credential } of due) {
      // whom KSeF does not answer now, it does not answer for the next invoice either
      if (credential && stuck.has(credential)) continue
      const { isStuck } = await advance(backend, id)
      if (isStuck) stuck.add(credential)
    }
  },
})
