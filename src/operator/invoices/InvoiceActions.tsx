/*
 * Offers the menu of actions on one invoice in the list: downloads as PDF or XML, sending to KSeF
 * and mailing again. It holds no state; the parent passes in the actions and the download
 * function.
 */
import { Download, FileCode, Mail, RefreshCw, Send } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, DropdownMenuItem } from '@/core/ui'
import type { ListedInvoice, useInvoiceActions } from './useInvoices'

export function InvoiceActions({
  invoice,
  actions: { busyWith, sendToKsef, sendEmail },
  onFile,
}: {
  invoice: ListedInvoice
  /**
   * The list makes these once and hands them to each row, so busyWith names the one invoice at
   * work and disables that row's menu alone.
   */
  actions: ReturnType<typeof useInvoiceActions>
  onFile: (invoice: ListedInvoice, format: 'pdf' | 'xml') => Promise<void>
}) {
  const { t } = useLanguage()
  const { id, invoice_number, status, ksef_status, buyer_email } = invoice
  // A cancelled invoice can't be sent, and neither can one whose KSeF status is anything but
  // not_sent or error. An error offers the same call, worded as a repeat.
  const mayGo = status !== 'cancelled' && (ksef_status === 'not_sent' || ksef_status === 'error')
  return (
    <ActionMenu label={t('operator.members.actionsFor', { name: invoice_number })} disabled={busyWith === id}>
      <DropdownMenuItem icon={Download} onClick={() => void onFile(invoice, 'pdf')}>
        {t('operator.invoices.pdf')}
      </DropdownMenuItem>
      <DropdownMenuItem icon={FileCode} onClick={() => void onFile(invoice, 'xml')}>
        {t('operator.invoices.xml')}
      </DropdownMenuItem>
      {mayGo && (
        <DropdownMenuItem icon={ksef_status === 'error' ? RefreshCw : Send} onClick={() => void sendToKsef(id)}>
          {t(ksef_status === 'error' ? 'operator.invoices.repeatKsef' : 'operator.invoices.sendKsef')}
        </DropdownMenuItem>
      )}
      {buyer_email && (
        <DropdownMenuItem icon={Mail} onClick={() => void sendEmail(id)}>
          {t('operator.invoices.repeatEmail')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}
