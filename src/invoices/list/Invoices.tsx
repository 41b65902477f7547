import { Plus } from 'lucide-react'
import { shortDay } from '@/core/dates'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ButtonLink, formatAmount, Loaded, PageHeader, PageTools, Row, Rows } from '@/core/ui'
import { currencySign } from '../shared/amounts'
import { invoicePage, newInvoice } from '../shared/paths'
import { useNewestInvoices } from './useNewestInvoices'

/** The newest invoices. */
export default function Invoices() {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  const found = useNewestInvoices()
  return (
    <>
      <PageHeader title={t('nav.invoices')} />
      <PageTools
        action={
          canPerformAction('invoices', 'create') && (
            <ButtonLink variant="primary" icon={Plus} to={newInvoice()}>
              {t('invoiceForm.issue')}
            </ButtonLink>
          )
        }
      />
      <Loaded from={found}>
        {(invoices) => (
          <Rows large>
            {invoices.map((invoice) => (
              <Row
                key={invoice.id}
                to={invoicePage(invoice.id)}
                title={invoice.invoice_number}
                note={[shortDay(invoice.invoice_date), invoice.buyer_name].filter(Boolean).join(' · ')}
                value={`${formatAmount(invoice.amount_gross)} ${currencySign(invoice.currency_code)}`}
              />
            ))}
          </Rows>
        )}
      </Loaded>
    </>
  )
}
