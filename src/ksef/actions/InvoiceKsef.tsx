/*
 * Shows how far a sales invoice has come in KSeF and offers the action that fits. The stored
 * status picks the view, and useInvoiceKsef supplies the actions and rereads the invoice in the
 * background, so the view changes by itself when a new status arrives. Whether it concerns the
 * test system is worked out once and passed down, since it changes the texts, the question before
 * sending and the portal that opens.
 */
import { Check, Circle, ExternalLink, FileCode, FileDown, type LucideIcon } from 'lucide-react'
import { type ReactNode, useEffect, useState } from 'react'
import { writeMoment } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Banner,
  Button,
  confirm,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
} from '@/core/ui'
import { portalOf, systemOf, useEnvironment } from './useEnvironment'
import { type SalesInvoice, useInvoiceKsef } from './useInvoiceKsef'

/**
 * Where a sales invoice stands in KSeF, in one line, and the next step when one is due. A pro forma has no place there.
 * `edit` is offered beside sending again when KSeF has refused the invoice.
 */
export function InvoiceKsef({
  invoice,
  isSending = false,
  edit,
}: {
  invoice: SalesInvoice
  /** Whoever has opened the page has just sent it. */
  isSending?: boolean
  edit?: ReactNode
}) {
  // This stands in a component of its own because Standing calls hooks, which must not come after
  // a conditional return.
  if (invoice.invoice_type === 'PRO') return null
  return <Standing invoice={invoice} isSending={isSending} edit={edit} />
}

/** What needs nobody's hurry. */
const Line = ({ icon: Icon, action, children }: { icon: LucideIcon; action: ReactNode; children: ReactNode }) => (
  <div className="mb-4 flex flex-wrap items-center gap-x-3 text-sm text-soft">
    <Icon aria-hidden className="size-5 shrink-0" />
    <p className="min-w-0 flex-1 wrap-anywhere">{children}</p>
    {action}
  </div>
)

/**
 * In milliseconds, so one minute.
 */
const PATIENCE = 60_000

/** For a while after it was sent; a try that came to nothing may then be repeated. */
function useJustSent(wasSent: boolean): boolean {
  // `wasSent` counts as it was when the component mounted; a later change of the prop does not
  // start the minute again.
  const [isJust, setJust] = useState(wasSent)
  useEffect(() => {
    // The third argument is handed to `setJust` when the time is up, so this sets the state to
    // false.
    const timer = setTimeout(setJust, PATIENCE, false)
    return () => clearTimeout(timer)
  }, [])
  return isJust
}

function Standing({
  invoice,
  isSending: wasSent,
  edit,
}: {
  invoice: SalesInvoice
  isSending: boolean
  edit: ReactNode
}) {
  const { t } = useLanguage()
  // While this holds, an invoice without a status yet is shown as on its way and is reread by the
  // hook below. After the minute it falls through to the "not sent" line, where sending is offered
  // again.
  const isSending = useJustSent(wasSent)
  const actions = useInvoiceKsef(invoice, isSending)
  const branchSystem = useEnvironment(invoice.branch_id)
  const { canCreate, canEdit } = useModulePermissions('invoices')
  const { ksef_status: status, ksef_reference_number: reference, ksef_processing_code: code } = invoice
  // `||` rather than `??`, so that an empty description also gives way to the next one and in the
  // end to our own text.
  const says = invoice.ksef_processing_description || invoice.ksef_status_description
  // The invoice's own link outweighs the setting of the branch: one whose link leads to the test
  // system stays marked as a test after the branch has moved to the real one.
  const isTest = (systemOf(invoice.ksef_verification_url) ?? branchSystem) === 'test'

  const send = async () => {
    // For the test system the user must agree first; otherwise `||` stops before the question and
    // the sending starts at once.
    const isMeant =
      !isTest ||
      (await confirm({
        title: t('invoiceKsef.toTest.title'),
        text: t('invoiceKsef.toTest.text'),
        action: t('invoiceKsef.send'),
        danger: false,
      }))
    if (isMeant) await actions.send()
  }
  // Gives false without the permission to create or edit, and React then draws nothing in its
  // place.
  const sendButton = (variant: 'primary' | 'quiet') =>
    (canCreate || canEdit) && (
      <Button variant={variant} onClick={send}>
        {t('invoiceKsef.send')}
      </Button>
    )
  const check = (reference || status === 'sending') && (
    <Button onClick={actions.checkStatus}>{t('invoiceKsef.checkStatus')}</Button>
  )

  // The settled states are tested before `isSending`, so that a confirmation or a refusal that
  // arrives within the first minute is not hidden behind the waiting banner.
  if (status === 'confirmed') return <Confirmed invoice={invoice} isTest={isTest} actions={actions} />
  if (status === 'rejected' || status === 'error')
    return (
      <Banner
        className="mb-4"
        tone="wrong"
        action={
          <>
            {canEdit && edit}
            {sendButton('primary')}
          </>
        }
      >
        <b>{code ? t('invoiceKsef.errorCode', { code }) : t('invoiceKsef.error')}:</b>{' '}
        {says || t('invoiceKsef.badDocument')}
      </Banner>
    )
  // A pending invoice gets the button to send, the others the one to check. Just after opening,
  // with neither a reference nor the status 'sending', `check` is falsy and the banner has no
  // button.
  if (status === 'sent' || status === 'sending' || status === 'pending' || isSending)
    return (
      <Banner className="mb-4" tone="wait" action={status === 'pending' ? sendButton('quiet') : check}>
        {says || t(status === 'pending' ? 'invoiceKsef.waits' : 'invoiceKsef.onItsWay')}
        {invoice.ksef_verification_url && ` ${t('invoiceKsef.buyerWaits')}`}
        {isTest && ` ${t('invoiceKsef.testOnly')}`}
        {reference && (
          <span className="block text-sm">
            {t('invoiceKsef.reference')} {reference}
          </span>
        )}
      </Banner>
    )
  return (
    <Line icon={Circle} action={sendButton('quiet')}>
      {t('invoiceKsef.notSent')}
    </Line>
  )
}

/**
 * The quiet line for an invoice that KSeF has accepted, with its files in a menu. It gets
 * `actions` from Standing instead of calling the hook again, which would set up a second set of
 * effects.
 */
function Confirmed({
  invoice,
  isTest,
  actions,
}: {
  invoice: SalesInvoice
  isTest: boolean
  actions: ReturnType<typeof useInvoiceKsef>
}) {
  const { t, locale } = useLanguage()
  // The best moment known: with no acquisition time the confirmation counts, and without that the
  // sending. If all three are null, the sentence is left out.
  const since = invoice.ksef_acquisition_timestamp ?? invoice.ksef_confirmed_at ?? invoice.ksef_sent_at
  // This field holds the number shown as the KSeF number; `ksef_reference_number` is a separate
  // value, shown while the invoice is on its way.
  const number = invoice.ksef_invoice_reference
  return (
    <Line
      icon={Check}
      action={
        <DropdownMenu>
          <DropdownMenuTrigger>
            <Button variant="plain">{t('invoiceKsef.files')}</Button>
          </DropdownMenuTrigger>
          <DropdownMenuContent align="end">
            <DropdownMenuItem icon={FileCode} onClick={() => void actions.downloadInvoice()}>
              {t('invoiceKsef.downloadInvoiceXml')}
            </DropdownMenuItem>
            <DropdownMenuItem icon={FileDown} onClick={() => void actions.downloadReceipt()}>
              {t('invoiceKsef.upoPdf')}
            </DropdownMenuItem>
            <DropdownMenuItem icon={FileCode} onClick={() => void actions.downloadReceiptXml()}>
              {t('invoiceKsef.upoXml')}
            </DropdownMenuItem>
            <DropdownMenuItem
              icon={ExternalLink}
              onClick={() =>
                window.open(invoice.ksef_verification_url || portalOf(isTest ? 'test' : 'prod'), '_blank', 'noopener')
              }
            >
              {t('invoiceKsef.open')}
            </DropdownMenuItem>
          </DropdownMenuContent>
        </DropdownMenu>
      }
    >
      {since && t('invoiceKsef.inKsef', { moment: writeMoment(since, locale, { year: false }) })}{' '}
      {number && `${t('invoiceKsef.number')} ${number}`}
      {isTest && <b className="text-amber"> {t('invoiceKsef.testOnly')}</b>}
    </Line>
  )
}
