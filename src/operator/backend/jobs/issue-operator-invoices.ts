import { job } from '#backend/jobs/job'

/**
 * Issues, hands over and mails the operator's invoices that are due. Whoever paid before the operator had said who sells gets the
 * invoice afterwards.
 */
export default job({
  everyMinutes: 1,
  isFinal: true,
  async work({ backend, run }) {
    const unissued = await run<{ id: string }>(
      `select id from operator_payments where awaits_invoice and organization_id is not null
         and exists (select from saas_invoice_settings where company_name <> '' and company_nip <> '')
       order by created_at limit 500`,
    )
    for (const { id } of unissued) await run('select access.issue_invoice($1)', [id])

    const [waiting] = await run<{ any: boolean }>(
      'select exists (select from saas_invoices where least(ksef_at, mail_at) <= now()) as any',
    )
    if (!waiting!.any) return
    // what draws documents is large, and most servers have no customers
    const { handOver } = await import('../invoices/handOver')
    const { mailDueInvoices } = await import('../invoices/mail')
    const unsent = await run<{ id: string }>(
      'select id from saas_invoices where least(ksef_at, mail_at) <= now() and ksef_at <= now() order by created_at limit 500',
    )
    for (const { id } of unsent) await handOver(backend, id)
    await mailDueInvoices(backend)
  },
})
