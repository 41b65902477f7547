import { backendClient } from '@/core/client/backendClient'
import { translate } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import { answered } from '../answered'
import { formatKsefMoney } from '../paper/formats'

interface Issued {
  id: string
  organizationId: string
  branchId: string | null
}

async function integrationOf(branch: string) {
  const { data } = await backendClient
    .from('branches')
    .select([{ 'integration:ksef_credential_id': ['ksef_environment', 'auto_send_enabled', 'is_active'] }])
    .eq('id', branch)
    .maybeSingle()
  return data?.integration?.is_active ? data.integration : null
}

/** "FV/2027/01/001: Dąb SA, 1 230,00 zł. ": what somebody looks at once more before it cannot be taken back. */
async function shortly(id: string) {
  const { data } = await backendClient
    .from('invoices')
    .select(['invoice_number', 'buyer_name', 'amount_gross', 'currency_code'])
    .eq('id', id)
    .maybeSingle()
  if (!data) return ''
  const { invoice_number: number, buyer_name: buyer, amount_gross: gross, currency_code: currency } = data
  return `${number}: ${buyer ?? ''}, ${formatKsefMoney(gross, currency)}. `
}

async function send({ id, organizationId }: Issued, renew: () => unknown) {
  const failed = (why?: string) =>
    notify.error(`${translate('invoiceKsef.sendError')}: ${why || translate('invoiceKsef.unknown')}`)
  try {
    const { success, error, auto_status, auto_error } = await answered(
      backendClient.invoke('ksef-api', {
        body: { action: 'send_invoice', organization_id: organizationId, invoice_id: id },
      }),
    )
    if (!success || auto_status === 'rejected') failed(auto_error ?? error)
    else notify.success(translate('invoiceKsef.sendSuccess'))
  } catch (error) {
    failed((error as Error).message)
  }
  void renew()
}

/**
 * After an invoice was issued: asks whether it goes to KSeF, and sends it while the page goes on. True when it is on its way.
 * Nobody is asked where the branch has no integration, or one that sends by itself.
 */
export async function offerToSend(invoice: Issued, renew: () => unknown): Promise<boolean> {
  const integration = invoice.branchId && (await integrationOf(invoice.branchId))
  if (!integration) return false
  if (integration.auto_send_enabled) return true
  const isTest = integration.ksef_environment === 'test'
  const isMeant = await confirm({
    title: translate(isTest ? 'invoiceKsef.toTest.title' : 'invoiceKsef.offer.title'),
    text: (await shortly(invoice.id)) + translate(isTest ? 'invoiceKsef.toTest.text' : 'invoiceKsef.offer.text'),
    action: translate('invoiceKsef.send'),
    keep: translate('invoiceKsef.offer.later'),
    danger: false,
  })
  if (isMeant) void send(invoice, renew)
  return isMeant
}
