/*
 * Offers what can be done with an invoice, according to the user's permissions and the state of
 * the invoice. Editing and correcting are left out when the matching permission is missing, while
 * deleting stays visible but disabled. An action that the invoice itself rules out is also shown
 * disabled, with the reason beneath it. Download and mail appear here on narrow screens only,
 * since the page header has its own buttons from the `md` width up.
 */
import { Copy, Download, FilePen, FilePlus, Mail, Pencil, Repeat, Trash2 } from 'lucide-react'
import type { ComponentProps, ReactNode } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionMenu, DropdownMenuItem, DropdownMenuLink, DropdownMenuSeparator } from '@/core/ui'
import { invoiceForm, newInvoice } from '../shared/paths'
import { lockOf } from './lockOf'
import { useDeleteInvoice } from './useDeleteInvoice'
import type { ShownInvoice } from './useInvoice'

/**
 * Labels for the disabled edit entry, keyed by the `by` of a lock. The same key is also glued into
 * text names, so `Settled` needs `noEditSettled` and `noDeleteSettled` as well as its line here. A
 * new kind of lock needs all three.
 */
const locked = {
  InKsef: 'invoiceDetails.sentToKsef',
  Corrected: 'invoiceDetails.hasCorrection',
  Settled: 'invoiceDetails.isSettled',
} as const

export function InvoiceMenu({
  invoice,
  onDownload,
  onMail,
  onRepeat,
}: {
  invoice: ShownInvoice
  onDownload: () => void
  onMail: () => void
  /** Absent where an invoice is not repeated. */
  onRepeat?: () => void
}) {
  const { t } = useLanguage()
  // The three rights are independent: somebody who may create but not edit still gets the copy and
  // correction entries.
  const { canEdit, canCreate, canDelete } = useModulePermissions('invoices')
  const remove = useDeleteInvoice()
  // `correction` is one that has already been issued; its presence replaces the link to a new one
  // with a disabled entry giving its number.
  const { id, correction } = invoice
  const isProForma = invoice.invoice_type === 'PRO'
  // One lock governs both editing and deleting. It is also handed to `t` whole, so that its fields
  // can fill the placeholders in the reason.
  const lock = lockOf(invoice)
  return (
    <ActionMenu label={t('invoiceDetails.actions')}>
      <DropdownMenuItem className="md:hidden" icon={Download} onClick={onDownload}>
        {t('invoiceDetails.downloadPdf')}
      </DropdownMenuItem>
      <DropdownMenuItem className="md:hidden" icon={Mail} onClick={onMail}>
        {t('invoiceEmail.open')}
      </DropdownMenuItem>
      {canEdit &&
        (lock ? (
          <Refused icon={Pencil} why={t(`invoiceDetails.noEdit${lock.by}`, lock)}>
            {t(locked[lock.by])}
          </Refused>
        ) : (
          <DropdownMenuLink icon={Pencil} to={invoiceForm(id)}>
            {t('invoiceDetails.edit')}
          </DropdownMenuLink>
        ))}
      {canCreate && (
        <>
          {isProForma && (
            <DropdownMenuLink icon={FilePlus} to={newInvoice({ duplicate_of: id, force_type: 'VAT' })}>
              {t('invoiceDetails.issueVat')}
            </DropdownMenuLink>
          )}
          <DropdownMenuLink icon={Copy} to={newInvoice({ duplicate_of: id })}>
            {t('invoiceDetails.issueSimilar')}
          </DropdownMenuLink>
          {onRepeat && (
            <DropdownMenuItem icon={Repeat} onClick={onRepeat}>
              {t('recurringInvoices.open')}
            </DropdownMenuItem>
          )}
          {/* a pro forma is no invoice yet: it is edited */}
          {!isProForma &&
            (correction ? (
              <Refused icon={FilePen} why={t('invoiceDetails.correctionIs', { number: correction.invoice_number })}>
                {t('invoiceDetails.correctionIssued')}
              </Refused>
            ) : (
              <DropdownMenuLink icon={FilePen} to={newInvoice({ correction_for: id })}>
                {t('invoiceDetails.issueCorrection')}
              </DropdownMenuLink>
            ))}
        </>
      )}
      <DropdownMenuSeparator />
      {!canDelete ? (
        <Refused icon={Trash2}>{t('common.noPermission')}</Refused>
      ) : lock ? (
        <Refused icon={Trash2} why={t(`invoiceDetails.noDelete${lock.by}`, lock)}>
          {t('invoiceDetails.noDelete')}
        </Refused>
      ) : (
        <DropdownMenuItem icon={Trash2} danger onClick={() => remove(invoice)}>
          {t('common.delete')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}

/**
 * A disabled entry with an optional reason in small print. Without `why`, as for a missing delete
 * permission, the label has to say it all.
 */
const Refused = ({
  icon,
  why,
  children,
}: Pick<ComponentProps<typeof DropdownMenuItem>, 'icon'> & { why?: string; children: ReactNode }) => (
  <DropdownMenuItem icon={icon} disabled>
    <span>
      {children}
      {why && <small>{why}</small>}
    </span>
  </DropdownMenuItem>
)
