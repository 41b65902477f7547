/*
 * Shows a company's invoices from the operator as a table, with a PDF and an XML button in each
 * row. The rows come from useOwnInvoices, the downloads and their busy state from useInvoiceFile.
 * The column list decides what each cell shows and which role it plays on a phone.
 */
import { Download, FileCode, FileText } from 'lucide-react'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, EmptyState, formatAmount, IconButton, Table } from '@/core/ui'
import { useInvoiceFile } from '../invoices/useInvoiceFile'
import { type OwnInvoice, useOwnInvoices } from './useOwnInvoices'

/** The invoices that the operator has issued to the company, each as a paper and as a file. */
export function SaasInvoicesCard({ organizationId }: { organizationId: string }) {
  const { t } = useLanguage()
  const found = useOwnInvoices(organizationId)
  const { isFetching, fetchFile } = useInvoiceFile()
  // Returns the cell function for one amount column. An amount in PLN goes to the table as a bare
  // number; 100 in EUR becomes a text, the formatted 100 followed by EUR, so that the currency can
  // be seen.
  const amount = (name: 'amount_net' | 'amount_vat' | 'amount_gross') => (invoice: OwnInvoice) =>
    invoice.currency === 'PLN' ? invoice[name] : `${formatAmount(invoice[name])} ${invoice.currency}`
  const columns: Column<OwnInvoice>[] = [
    {
      key: 'number',
      head: t('subscription.invoices.invoiceNumber'),
      phone: 'title',
      cell: ({ invoice_number }) => <b>{invoice_number}</b>,
    },
    {
      key: 'date',
      head: t('subscription.invoices.invoiceDate'),
      phone: 'meta',
      cell: ({ invoice_date }) => shortDay(invoice_date),
    },
    {
      key: 'period',
      head: t('subscription.invoices.period'),
      // When either date is missing the cell stays empty, because half a period would mislead.
      cell: ({ period_start, period_end }) =>
        period_start && period_end && `${shortDay(period_start)} - ${shortDay(period_end)}`,
    },
    {
      key: 'status',
      head: t('subscription.invoices.status'),
      phone: 'state',
      // A set corrects wins over the status: a correcting invoice with the status "paid" still
      // reads as a correction.
      cell: ({ status, corrects }) => (
        <Badge>{t(`operator.invoices.status.${corrects ? 'correction' : status}`)}</Badge>
      ),
    },
    { key: 'net', head: t('subscription.invoices.amountNet'), money: true, wide: true, cell: amount('amount_net') },
    { key: 'vat', head: t('subscription.invoices.amountVat'), money: true, wide: true, cell: amount('amount_vat') },
    {
      key: 'gross',
      head: t('subscription.invoices.amount'),
      money: true,
      phone: 'sum',
      cell: amount('amount_gross'),
    },
    {
      key: 'files',
      head: t('subscription.invoices.download'),
      tools: true,
      // Busy is asked by invoice and format, so fetching one PDF does not mark the XML button
      // beside it or the buttons of other rows.
      cell: (invoice) => (
        <span className="inline-flex">
          <IconButton
            icon={Download}
            label={t('operator.invoices.pdf')}
            busy={isFetching(invoice.id, 'pdf')}
            onClick={() => void fetchFile(invoice, 'pdf')}
          />
          <IconButton
            icon={FileCode}
            label={t('operator.invoices.xml')}
            busy={isFetching(invoice.id, 'xml')}
            onClick={() => void fetchFile(invoice, 'xml')}
          />
        </span>
      ),
    },
  ]
  return (
    <Table
      aria-label={t('subscription.tabs.invoices')}
      rows={found.data}
      from={found}
      columns={columns}
      empty={
        <EmptyState icon={FileText} title={t('subscription.invoices.noInvoices')}>
          {t('subscription.invoices.soon')}
        </EmptyState>
      }
    />
  )
}
