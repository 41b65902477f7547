/*
 * Shows one invoice, picked by the id in the route, with its actions, payments and linked orders.
 * The outer component checks access, loads the record and stands in with a header and a loading or
 * not-found state; the inner one takes over once there is data. The inner component owns the open
 * state of the mail and repeat dialogs, because the header buttons, the menu and the dialogs
 * themselves all have to reach it. Download and mail work from the same invoice and the same list
 * of orders.
 */
import { Download, FileText, Mail } from 'lucide-react'
import { useState } from 'react'
import { useParams, useSearchParams } from 'react-router'
import { useOrganizationAccessCheck } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, ButtonLink, EmptyState, Loaded, PageHeader } from '@/core/ui'
import { InvoiceKsef } from '@/ksef'
import { RepeatInvoice } from '../recurring/RepeatInvoice'
import { isRepeatable } from '../recurring/schedule'
import { invoiceForm, INVOICES } from '../shared/paths'
import { downloadInvoice } from './downloadInvoice'
import { MailInvoice } from './email/MailInvoice'
import { FinalInvoiceOff } from './FinalInvoiceOff'
import { InvoiceMenu } from './InvoiceMenu'
import { Besides } from './paper/Besides'
import { CorrectedInvoice } from './paper/CorrectedInvoice'
import { Deposits } from './paper/Deposits'
import { InvoiceItems } from './paper/InvoiceItems'
import { InvoiceParties } from './paper/InvoiceParties'
import { LinkedOrders } from './paper/LinkedOrders'
import { VatRates } from './paper/VatRates'
import { InvoicePaymentsPanel } from './payments/InvoicePaymentsPanel'
import { type ShownInvoice, useInvoice, useLinkedOrders } from './useInvoice'

export default function InvoiceDetails() {
  const { t } = useLanguage()
  const { id = '' } = useParams()
  useOrganizationAccessCheck({ recordId: id, tableName: 'invoices', moduleName: 'invoices', redirectPath: INVOICES })
  const found = useInvoice(id)
  const back = { to: INVOICES, label: t('invoiceDetails.back') }
  // Data is tested before anything else `found` may report, so an invoice that is there stays on
  // screen. The key remounts the page when the route moves to another id; without it an open
  // dialog or a half-written letter would carry over to the next invoice.
  if (found.data) return <Invoice key={id} invoice={found.data} back={back} />
  return (
    <>
      <PageHeader title="" back={back} />
      <Loaded from={found}>
        {() => (
          <EmptyState
            icon={FileText}
            title={t('invoiceDetails.notFound')}
            action={<ButtonLink to={INVOICES}>{t('invoiceDetails.back')}</ButtonLink>}
          />
        )}
      </Loaded>
    </>
  )
}

/**
 * Expects a loaded invoice, so nothing below has to deal with its absence.
 */
function Invoice({ invoice, back }: { invoice: ShownInvoice; back: { to: string; label: string } }) {
  const { t } = useLanguage()
  const [query] = useSearchParams()
  // The query only seeds this state on mount: `?email=1` opens the letter straight away, and
  // closing it leaves the address as it is. `sending`, further down, is read from the query on
  // every render instead.
  const [isMailed, mail] = useState(query.get('email') === '1')
  // The menu gets its repeat action, and the dialog is mounted, under the same `isRepeatable`
  // test; the two have to stay in step, or the menu would set a state that opens nothing.
  const [isRepeated, repeat] = useState(false)
  // An empty list stands in while there are no orders to show, so the page does not wait for them.
  const { data: orders = [] } = useLinkedOrders(invoice.id)
  // `downloadInvoice` reports its own failures, which is why the callers can drop the promise.
  const download = () => downloadInvoice(invoice, orders)
  return (
    <>
      <PageHeader
        title={<span className="max-md:text-xl">{t('invoiceDetails.title', { number: invoice.invoice_number })}</span>}
        back={back}
      >
        <Button variant="plain" icon={Download} className="max-md:hidden" onClick={download}>
          {t('invoiceDetails.downloadPdf')}
        </Button>
        <Button variant="plain" icon={Mail} className="max-md:hidden" onClick={() => mail(true)}>
          {t('invoiceEmail.open')}
        </Button>
        <InvoiceMenu
          invoice={invoice}
          onDownload={() => void download()}
          onMail={() => mail(true)}
          onRepeat={isRepeatable(invoice) ? () => repeat(true) : undefined}
        />
      </PageHeader>
      <InvoiceKsef
        invoice={invoice}
        isSending={query.get('sending') === 'true'}
        edit={<ButtonLink to={invoiceForm(invoice.id)}>{t('common.edit')}</ButtonLink>}
      />
      <FinalInvoiceOff invoice={invoice} />
      <div className="grid grid-cols-1 items-start gap-x-12 gap-y-6 [.k-banner+&]:mt-6 lg:grid-cols-[minmax(0,1fr)_19rem] xl:gap-x-16">
        <aside className="max-w-160 lg:sticky lg:top-4 lg:order-last">
          <InvoicePaymentsPanel invoice={invoice} />
        </aside>
        <article>
          <InvoiceParties invoice={invoice} />
          <CorrectedInvoice invoice={invoice} />
          <InvoiceItems invoice={invoice} />
          <VatRates invoice={invoice} />
          <Deposits invoice={invoice} />
          <Besides invoice={invoice} />
          <LinkedOrders orders={orders} />
        </article>
      </div>
      <MailInvoice invoice={invoice} orders={orders} open={isMailed} onOpenChange={mail} />
      {isRepeatable(invoice) && <RepeatInvoice invoice={invoice} open={isRepeated} onOpenChange={repeat} />}
    </>
  )
}
