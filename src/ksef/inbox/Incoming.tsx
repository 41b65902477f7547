/*
 * Shows one purchase invoice and what can be done with it. If it already belongs to an expense,
 * one can open that expense or undo the link; otherwise the booking form comes up, filled with
 * what is known of the seller, and the link sheet can be opened from it. The paper itself is read
 * from the document's XML and stands below in either case. Booking and linking both end in goOn,
 * which tells the parent that this invoice is done, so that it can show the next one.
 */
import { Check, CircleAlert, Eye } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Alert, Button, ButtonLink, confirm, Facts, Section, SkeletonLines } from '@/core/ui'
import { KsefLines, useKsefDocument } from '../paper/KsefInvoiceXmlView'
import { KsefInvoicePreviewDialog } from '../preview/KsefInvoicePreviewDialog'
import type { ParsedKsefInvoice } from '../reader/parsedInvoice'
import { useIsHere } from '../useIsHere'
import { BookingForm } from './booking/BookingForm'
import { type Known, nothingKnown } from './booking/choice'
import { expensePage, useBooking, useKnown } from './booking/useBooking'
import { LinkSheet } from './linking/LinkSheet'
import { useLinking } from './linking/useLinking'
import { type PurchaseInvoice, useDocument } from './useKsefInvoices'

/** A paper that came from outside: above what we add to it, below what it says. */
export function Incoming({
  invoice,
  isFromTest,
  next,
  isGoingOn,
  onReady,
  onDone,
}: {
  invoice: PurchaseInvoice
  isFromTest: boolean
  next?: PurchaseInvoice
  isGoingOn: boolean
  /** Its buttons have come. */
  onReady: () => void
  onDone: () => void
}) {
  const { t } = useLanguage()
  const [isLinking, setLinking] = useState(false)
  const book = useBooking(invoice)
  const isHere = useIsHere()
  // Asked when the work has ended, not when it began: whoever has opened something else in the
  // meantime would otherwise be moved on from there by onDone.
  const goOn = () => {
    if (isHere()) onDone()
  }
  // Made once for both cases: it stands under the link line, or goes into the booking form as its
  // children.
  const says = <Paper invoice={invoice} />
  return (
    <>
      {isFromTest && (
        <Alert variant="wait" className="mb-3">
          {t('ksefInvoices.fromTest')}
        </Alert>
      )}
      {invoice.linked_expense_id ? (
        <>
          <Linked invoice={invoice} expense={invoice.linked_expense_id} />
          {says}
        </>
      ) : (
        <WithKnown invoice={invoice}>
          {(known) => (
            <>
              <Why known={known} />
              <BookingForm
                invoice={invoice}
                known={known}
                onLink={() => setLinking(true)}
                next={next?.seller_name}
                isGoingOn={isGoingOn}
                onReady={onReady}
                onSubmit={async (choice, thenEdit) => {
                  // A failure is handed back to the form and the invoice stays open, so the
                  // entries are not lost. Where the expense is to be edited next, the inbox does
                  // not go on either, as that would compete with the way to the expense.
                  const failure = await book(choice, thenEdit)
                  if (!failure && !thenEdit) goOn()
                  return failure
                }}
              >
                {says}
              </BookingForm>
            </>
          )}
        </WithKnown>
      )}
      <LinkSheet invoice={invoice} open={isLinking} onOpenChange={setLinking} onLinked={goOn} />
    </>
  )
}

/** The entries begin with what is known of the seller; without an answer they begin empty. */
function WithKnown({ invoice, children }: { invoice: PurchaseInvoice; children: (known: Known) => ReactNode }) {
  const { data, isError } = useKnown(invoice)
  // Data comes before the error, so an answer once received is still used if a later request
  // fails. The form is not drawn while the answer is pending, since it would begin with empty
  // entries.
  if (data) return children(data)
  return isError ? children(nothingKnown) : <SkeletonLines lines={6} />
}

/**
 * A mapping means that the entries below come from memory; without one, the amber line asks for a
 * closer look, as for the first invoice of a seller.
 */
function Why({ known: { mapping } }: { known: Known }) {
  const { t } = useLanguage()
  return mapping ? (
    <p className="flex items-center gap-2 pt-2 text-sm text-soft">
      <Check aria-hidden className="size-4.5 shrink-0" />
      {t('ksefInvoices.fromMemory')}
    </p>
  ) : (
    <p className="flex items-center gap-2 pt-2 text-sm font-semibold text-amber">
      <CircleAlert aria-hidden className="size-4.5 shrink-0" />
      {t('ksefInvoices.isFirst')}
    </p>
  )
}

function Linked({ invoice, expense }: { invoice: PurchaseInvoice; expense: string }) {
  const { t } = useLanguage()
  const link = useLinking(invoice)
  // Linking to null is what undoes the link. Nothing happens unless the question is confirmed.
  const unlink = async () => {
    const isMeant = await confirm({
      title: t('ksefInvoices.unlinkQuestion'),
      text: t('ksefInvoices.unlinkNote'),
      action: t('ksefInvoices.unlink'),
      danger: false,
    })
    if (isMeant) await link(null)
  }
  return (
    <div className="flex flex-wrap items-center gap-3 py-3">
      <p className="flex flex-1 items-center gap-2 text-sm text-soft">
        <Check aria-hidden className="size-4.5 shrink-0" />
        {t('ksefInvoices.statuses.linked_to_expense')}
      </p>
      <Button variant="plain" onClick={unlink}>
        {t('ksefInvoices.unlink')}
      </Button>
      <ButtonLink to={expensePage(expense)}>{t('ksefInvoices.openExpense')}</ButtonLink>
    </div>
  )
}

/**
 * Builds a line such as "paid, form day", leaving out what the invoice lacks. Only '1' in
 * zaplacono counts as paid; then the day of payment follows, and the deadline is dropped. Any
 * other entry there, or a deadline alone, makes it unpaid, with the deadline if there is one. With
 * just a form, only the form is shown, and with nothing at all the result is an empty text.
 */
function usePayment({ payment }: ParsedKsefInvoice): string {
  const { t } = useLanguage()
  const { zaplacono, dataZaplaty, deadline, form } = payment
  const isPaid = zaplacono === '1'
  return [
    isPaid ? t('ksefInvoices.paid') : (zaplacono || deadline) && t('ksefInvoices.unpaid'),
    [
      form && t('ksefInvoices.forms', form),
      isPaid ? dataZaplaty && shortDay(dataZaplaty) : deadline && t('ksefInvoices.until', { day: shortDay(deadline) }),
    ]
      .filter(Boolean)
      .join(' '),
  ]
    .filter(Boolean)
    .join(', ')
}

/** What the invoice says, as far as one needs it to know where it belongs. */
function Paper({ invoice }: { invoice: PurchaseInvoice }) {
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // An XML text from which no document could be made ends in the same note as a missing one, but
  // the preview still gets the raw text. The loading lines show only while there is no document,
  // so a reload does not hide one that is already there.
  const { data: xml = null, isLoading } = useDocument(invoice)
  const document = useKsefDocument(xml)
  return (
    <Section
      title={t('ksefInvoices.invoice')}
      tools={
        <Button variant="plain" icon={Eye} onClick={() => setOpen(true)}>
          {t('common.preview')}
        </Button>
      }
    >
      {document ? (
        <Content document={document} invoice={invoice} />
      ) : isLoading ? (
        <SkeletonLines lines={4} />
      ) : (
        <p className="k-soft">{t('ksefInvoices.noDocument')}</p>
      )}
      <KsefInvoicePreviewDialog
        open={isOpen}
        onOpenChange={setOpen}
        invoice={invoice}
        rawXml={xml}
        isLoadingXml={isLoading}
      />
    </Section>
  )
}

function Content({ document, invoice }: { document: ParsedKsefInvoice; invoice: PurchaseInvoice }) {
  const { t } = useLanguage()
  const payment = usePayment(document)
  // A third party with rola '2' goes before the buyer, as goods may be meant for someone other
  // than the one who is billed. With several of them, the first is taken.
  const to = document.thirdParties.find(({ rola }) => rola === '2') ?? document.buyer
  return (
    <>
      <Facts
        facts={[
          [t('ksefInvoices.payment'), payment],
          [t('ksefInvoices.recipient'), [to.name, to.addressLine1, to.addressLine2].filter(Boolean).join(', ')],
          [t('ksefInvoices.ksefNumber'), invoice.ksef_reference_number],
        ]}
      />
      <h3 className="mt-4 mb-2">{t('ksefInvoices.lines', { count: document.lineItems.length })}</h3>
      <KsefLines document={document} brief />
    </>
  )
}
