import { job } from '#backend/jobs/job'
import { groupBy } from '@/core/groupBy'

/** From here on they go as one package. */
const MANY = 50

interface Due {
  id: string
  credential: string | null
  /** to be sent, to be asked after, or without its receipt */
  kind: 'new' | 'sent' | 'confirmed'
}

/** Sends what waits, then asks after what was sent, then fetches receipts: each has limits of its own. */
export default job({
  everyMinutes: 1,
  async work({ backend, run }) {
    const due = await run<Due>(
      `select outgoing.id, access.ksef_integration(invoice_id) as credential,
         case when outgoing.status in ('sent', 'confirmed') then outgoing.status else 'new' end as kind
       from ksef_outgoing_invoices outgoing join organizations company on company.id = outgoing.organization_id
       -- an inactive company still owes its invoices to KSeF, a deleted one rests
       where company.deleted_at is null and next_attempt_at <= now() and (taken_until is null or taken_until < now())
       order by outgoing.status in ('sent', 'confirmed'), outgoing.status = 'confirmed', outgoing.created_at limit 2000`,
    )
    if (due.length === 0) return
    // what speaks to KSeF is large, and many restaurants never need it
    const { advance } = await import('../sending/send')
    const { sendTogether } = await import('../sending/sendTogether')
    const { readCredential } = await import('../system/connection')
    const { sideBySide } = await import('../system/sideBySide')
    await sideBySide(groupBy(due, ({ credential, kind }) => `${credential} ${kind}`).values(), async (alike) => {
      const [{ credential, kind }] = alike as [Due]
      const ids = alike.map(({ id }) => id)
      if (credential && kind === 'new' && ids.length >= MANY)
        await sendTogether(backend, await readCredential(backend, credential), ids)
      else
        for (const [place, id] of ids.entries()) {
          const { isStuck, waitSeconds = 0 } = await advance(backend, id, true)
          if (!isStuck || !credential) continue
          // whom KSeF does not answer now, it does not answer for the next invoice either
          await run(
            `update ksef_outgoing_invoices set next_attempt_at = now() + $2 * interval '1 second'
             where id = any ($1) and next_attempt_at <= now() and $2 > 0`,
            [ids.slice(place + 1), waitSeconds],
          )
          break
        }
    })
  },
})
