/*
 * Asks for consent, deletes the invoice, says so and goes to the list of invoices, in that order.
 * A refusal or a failed deletion ends the path early and leaves the user on the page.
 */
import { useNavigate } from 'react-router'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import { INVOICES } from '../shared/paths'
import { useRenewInvoices } from '../shared/useRenewInvoices'
import type { ShownInvoice } from './useInvoice'

export function useDeleteInvoice() {
  const { t } = useLanguage()
  const renew = useRenewInvoices()
  const navigate = useNavigate()
  return async ({ id, recipient_org_id: recipient, buyer_name: buyer }: ShownInvoice): Promise<void> => {
    // The sentence about the partner joins only when there is a recipient organisation;
    // `filter(Boolean)` drops the empty place, so no stray space is left.
    const isSure = await confirm({
      title: t('invoiceDetails.deleteTitle'),
      text: [t('invoiceDetails.deleteText'), recipient && t('invoiceDetails.deleteAtPartner', { buyer })]
        .filter(Boolean)
        .join(' '),
      action: t('common.delete'),
      keep: t('common.cancel'),
    })
    if (!isSure) return
    try {
      // one that is gone already is deleted, perhaps by a try whose answer was lost
      await fetchRows(backendClient.from('invoices').delete().eq('id', id).select(['id']))
    } catch (error) {
      notify.error(`${t('invoiceDetails.deleteFailed')}: ${failureText(error)}`)
      return
    }
    notify.success(t('invoiceDetails.deleted'))
    // Leaving comes before renewing, so that the deleted invoice's page is not the one to be read
    // anew.
    await navigate(INVOICES)
    void renew()
  }
}
