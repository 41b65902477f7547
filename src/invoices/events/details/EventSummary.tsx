/*
 * Shows the event's stored totals and, below them, what can be done about its invoice.
 * LinkedInvoice goes by invoice_id and NextInvoice by isInvoiced, each on its own, so a link to
 * one invoice and the button for the next can stand together.
 */
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Account, ButtonLink } from '@/core/ui'
import { invoicePage, newInvoice } from '../../shared/paths'
import { isInvoiced } from '../records/event'
import type { CateringEventDetails } from '../records/useEvents'

/** What the event comes to, and its invoice or the way to one. */
export function EventSummary({ event }: { event: CateringEventDetails }) {
  const { t } = useLanguage()
  return (
    <>
      <Account
        title={t('events.summary')}
        lines={[
          { label: t('events.net'), value: event.total_net },
          { label: t('events.vat'), value: event.total_vat },
        ]}
        sum={{ label: t('events.gross'), value: event.total_gross }}
      />
      <LinkedInvoice event={event} />
      <NextInvoice event={event} />
    </>
  )
}

function LinkedInvoice({ event }: { event: CateringEventDetails }) {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  if (!event.invoice_id) return null
  // The number can be missing although invoice_id is set; the link then gets a general label.
  const number = event.invoices?.invoice_number
  const name = number ? t('events.invoice', { number }) : t('events.openInvoice')
  // Without the right to view invoices the number is plain text, and without a number nothing is
  // shown.
  return hasModulePermission('invoices', 'view') ? (
    <ButtonLink className="mt-4 w-full" to={invoicePage(event.invoice_id)}>
      {name}
    </ButtonLink>
  ) : (
    number && <p className="pt-4">{name}</p>
  )
}

/** Also after a pro forma or an advance. */
function NextInvoice({ event }: { event: CateringEventDetails }) {
  const { t } = useLanguage()
  const { hasModulePermission } = usePermissions()
  // Checked first, so an invoiced event no longer asks for a contractor.
  if (isInvoiced(event)) return null
  // Comes before the check of rights, so this hint also reaches those who may not issue invoices.
  if (!event.contractor_id) return <p className="k-help pt-4">{t('events.needsContractor')}</p>
  if (!hasModulePermission('invoices', 'create')) return null
  const { id: event_id, contractor_id, branch_id } = event
  return (
    <ButtonLink variant="primary" className="mt-4 w-full" to={newInvoice({ event_id, contractor_id, branch_id })}>
      {t('events.issueInvoice')}
    </ButtonLink>
  )
}
