import { job } from '#backend/jobs/job'

/** Whoever paid before the operator had said who sells gets the invoice afterwards. */
export default job({
  everyMinutes: 5,
  async work({ run }) {
    const waiting = await run<{ id: string }>(
      `select id from operator_payments where awaits_invoice and organization_id is not null
         and exists (select from saas_invoice_settings where company_name <> '' and company_nip <> '')
       order by created_at limit 500`,
    )
    for (const { id } of waiting) await run('select access.issue_invoice($1)', [id])
  },
})
