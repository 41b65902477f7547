/*
 * Serves one operator invoice as PDF or XML, and lets the operator hand it to KSeF or mail it
 * again. A download needs only a signed-in user who can see the row, while the other two actions
 * stop at `requireOperator` first. Reading and writing then go through the service connection.
 */
import { asService } from '#backend/auth/accounts'
import { refuse, serverActions } from '#backend/functions/serverFunction'
import { drawSaasInvoice, readSaasInvoice, writeSaasInvoiceXml } from '../invoices/files'
import { handOver } from '../invoices/handOver'
import { mailSaasInvoice } from '../invoices/mail'
import { requireOperator } from '#backend/functions/requireOperator'

const GONE = 'Tej faktury już nie ma'

/** The operator's invoices as files, for him and for the company that has paid; and what he repeats of them. */
export default serverActions<'saas-invoice'>({
  async download({ invoice_id, format }, { backend, run, requireUser }) {
    await requireUser()
    // Asked through the caller's own `run`, so this decides whether he may have the invoice; the
    // service reads the full row only afterwards. The select names no columns, yet a found row is
    // still an object and therefore truthy.
    const [visible] = await run('select from saas_invoices where id = $1', [invoice_id])
    const saas = visible && (await readSaasInvoice(asService(backend), invoice_id))
    if (!saas) return refuse(GONE, 404)
    const [content, type] =
      format === 'xml'
        ? [await writeSaasInvoiceXml(asService(backend), saas), 'application/xml;charset=utf-8']
        : [await drawSaasInvoice(saas), 'application/pdf']
    return new Response(content as BodyInit, { headers: { 'content-type': type } }) as unknown as Blob
  },

  async send_to_ksef({ invoice_id }, context) {
    await requireOperator(context)
    // `handOver` takes the row for granted, so a missing invoice has to be refused before it.
    if (!(await readSaasInvoice(asService(context.backend), invoice_id))) refuse(GONE, 404)
    const error = await handOver(context.backend, invoice_id)
    return error ? { error } : {}
  },

  async send_email({ invoice_id }, context) {
    await requireOperator(context)
    const saas = await readSaasInvoice(asService(context.backend), invoice_id)
    // `mailSaasInvoice` returns silently when there is no buyer address, which would look like
    // success here.
    if (!saas?.buyer_email) return refuse(GONE, 404)
    try {
      await mailSaasInvoice(context.backend, invoice_id)
      return {}
    } catch (error) {
      context.backend.log('warning', `An invoice of the operator was not mailed: ${(error as Error).message}`)
      return { error: 'Serwer poczty nie przyjął wiadomości. Spróbuj ponownie za chwilę.' }
    }
  },
})
