import { useQuery } from '@tanstack/react-query'
import { Download, Pencil } from 'lucide-react'
import { useParams } from 'react-router'
import { shortDay } from '@/core/dates'
import { saveFile } from '@/core/files'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, EmptyState, Facts, formatAmount, Loaded, PageHeader } from '@/core/ui'
import { generateInvoicePdf } from '../document/invoicePdf'
import { readInvoiceDocument } from '../document/readInvoice'
import { amountDue, currencySign } from '../shared/amounts'
import { invoiceForm, INVOICES, newInvoice } from '../shared/paths'

/** One invoice, and what one does with it. */
export default function InvoiceDetails() {
  const { t } = useLanguage()
  const { id = '' } = useParams()
  const { canPerformAction } = useActionPermissions()
  const found = useQuery({ queryKey: ['invoice', id], queryFn: () => readInvoiceDocument(id) })
  return (
    <>
      <PageHeader
        title={found.data?.invoice_number ?? t('invoiceForm.number')}
        back={{ to: INVOICES, label: t('invoiceForm.back') }}
      />
      <Loaded from={found}>
        {(invoice) => {
          if (!invoice) return <EmptyState title={t('invoiceForm.notFound')} />
          const money = (amount: number) => `${formatAmount(amount)} ${currencySign(invoice.currency_code)}`
          const download = async () => {
            const pdf = await generateInvoicePdf(invoice)
            const name = invoice.invoice_number.replace(/[/\\:*?"<>|]/g, '_')
            if (pdf) saveFile(new Blob([pdf as BlobPart], { type: 'application/pdf' }), `faktura-${name}.pdf`)
          }
          return (
            <div className="grid max-w-160 gap-6">
              <Facts
                facts={[
                  [t('invoiceForm.buyer'), invoice.buyer_name],
                  [t('invoiceForm.issueDate'), shortDay(invoice.invoice_date)],
                  [t('invoiceForm.gross'), money(amountDue(invoice))],
                  [t('invoiceForm.toPay'), money(invoice.amount_remaining)],
                ]}
              />
              <div className="flex flex-wrap gap-2">
                <Button icon={Download} onClick={download}>
                  {t('common.download')}
                </Button>
                {canPerformAction('invoices', 'edit') && (
                  <ButtonLink icon={Pencil} to={invoiceForm(id)}>
                    {t('common.edit')}
                  </ButtonLink>
                )}
                {canPerformAction('invoices', 'create') && (
                  <ButtonLink to={newInvoice({ correction_for: id })}>{t('invoiceForm.issueCorrection')}</ButtonLink>
                )}
              </div>
            </div>
          )
        }}
      </Loaded>
    </>
  )
}
