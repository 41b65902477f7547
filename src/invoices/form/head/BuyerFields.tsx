/*
 * Lets the user name the buyer, either a contractor from a combobox or a private person whose name
 * and address are typed in. The form's is_private decides which of the two is drawn, and the
 * underlined button under the field flips it through change, which also tells the parent. Under
 * the combobox, ContractorNote sets the address kept on a saved invoice against the contractor's
 * present one, and ReceiptNote compares his NIP with the receipt's. Both read the contractor by
 * id, so they follow the choice in the combobox.
 */
import { useWatch } from 'react-hook-form'
import { ContractorCombobox } from '@/core/contractors'
import { nipIn } from '@/core/nip'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { FormField, TextInput } from '@/core/ui'
import type { InvoiceForm } from '../invoice'
import type { StoredInvoice } from '../record'
import type { Start } from '../starts/readStart'
import { useContractor } from './useContractor'

/**
 * The shape shared by the buyer kept on the invoice and the contractor of today, so that both can
 * be written and compared by the same code.
 */
interface Party {
  name: string | null
  nip: string | null
  address: string | null
  postal_code: string | null
  city: string | null
}
/**
 * Joins what is filled in and drops null and empty parts, so a missing city leaves no stray comma:
 * NIP 123, address Long 1 and postal code 00-001 give "NIP 123, Long 1, 00-001". The name is left
 * out.
 */
const written = ({ nip, address, postal_code, city }: Party) =>
  [nip && `NIP ${nip}`, address, [postal_code, city].filter(Boolean).join(' ')].filter(Boolean).join(', ')

/** A company from the contractors, or a private person who stands on this invoice alone. */
export function BuyerFields({
  form,
  organizationId,
  stored,
  receipt,
  onPrivate,
}: {
  form: InvoiceForm
  organizationId: string
  stored: StoredInvoice['invoice'] | undefined
  receipt: Start['receipt']
  onPrivate: (isPrivate: boolean) => void
}) {
  const { t } = useLanguage()
  const { canPerformAction } = useActionPermissions()
  const [isPrivate, contractorId] = useWatch({ control: form.control, name: ['is_private', 'contractor_id'] })
  // The form is written before the parent is told. What was chosen or typed on the other side is
  // not cleared here.
  const change = (isNowPrivate: boolean) => {
    form.setValue('is_private', isNowPrivate, { shouldDirty: true })
    onPrivate(isNowPrivate)
  }

  if (!isPrivate)
    return (
      <FormField
        form={form}
        name="contractor_id"
        label={t('invoiceForm.buyer')}
        required
        className="col-span-2"
        help={
          <>
            <ContractorNote form={form} id={contractorId} stored={stored} />{' '}
            {receipt && <ReceiptNote id={contractorId} receipt={receipt} />}
            <button type="button" className="underline" onClick={() => change(true)}>
              {t('invoiceForm.privateBuyer')}
            </button>
          </>
        }
      >
        {({ value, onValueChange }) => (
          <ContractorCombobox
            aria-label={t('invoiceForm.buyer')}
            value={value}
            organizationId={organizationId}
            onValueChange={onValueChange}
            canCreateContractors={canPerformAction('contractors', 'create')}
          />
        )}
      </FormField>
    )
  return (
    <>
      <FormField
        form={form}
        name="buyer_name"
        label={t('invoiceForm.buyer')}
        required
        className="col-span-2"
        help={
          <button type="button" className="underline" onClick={() => change(false)}>
            {t('invoiceForm.companyBuyer')}
          </button>
        }
      >
        {(field) => <TextInput {...field} autoComplete="off" placeholder={t('invoiceForm.fullName')} />}
      </FormField>
      {(['buyer_address', 'buyer_postal_code', 'buyer_city'] as const).map((name) => (
        <FormField key={name} form={form} name={name} label={t(`invoiceForm.${name}`)}>
          {(field) => <TextInput {...field} autoComplete="off" />}
        </FormField>
      ))}
    </>
  )
}

/** A company gets an invoice to a receipt only when that bears its NIP. */
function ReceiptNote({ id, receipt }: { id: string | null; receipt: NonNullable<Start['receipt']> }) {
  const { t } = useLanguage()
  const { data: contractor } = useContractor(id)
  // Both numbers pass through nipIn before they are compared, so they meet in the same form. A
  // contractor that is still loading, or has no NIP, brings no warning.
  const nip = nipIn(contractor?.nip)
  if (!nip || nip === nipIn(receipt.nip)) return null
  return <b className="block text-amber">{t('invoiceForm.receiptOfOther', { receipt: receipt.number })}</b>
}

/** Under which address he stands on the invoice; of a saved one, whether he has moved since. */
function ContractorNote({
  form,
  id,
  stored,
}: {
  form: InvoiceForm
  id: string | null
  stored: StoredInvoice['invoice'] | undefined
}) {
  const { t } = useLanguage()
  const { data: contractor } = useContractor(id)
  const isRenewed = useWatch({ control: form.control, name: 'renews_buyer' })
  const today: Party | null = contractor ? { name: contractor.company_name, ...contractor } : null
  // On a new invoice, or once another contractor is chosen, the stored address says nothing about
  // him, so his present one is shown, or nothing until it has loaded.
  if (!stored || stored.contractor_id !== id) return today && written(today)

  const then: Party = {
    name: stored.buyer_name,
    nip: stored.buyer_nip || stored.buyer_vat_id,
    address: stored.buyer_address,
    postal_code: stored.buyer_postal_code,
    city: stored.buyer_city,
  }
  // The name is compared separately because written leaves it out. While the contractor loads this
  // is null, and no renewal is offered.
  const isOther = today && (today.name !== then.name || written(today) !== written(then))
  // Pressing the button just sets renews_buyer; the note then shows today's address and the button
  // goes away.
  return (
    <>
      {written(isRenewed && today ? today : then)}
      {isOther && !isRenewed && (
        <>
          {'. '}
          <button
            type="button"
            className="underline"
            onClick={() => form.setValue('renews_buyer', true, { shouldDirty: true })}
          >
            {t('invoiceForm.renewBuyer', { buyer: [today.name, written(today)].filter(Boolean).join(', ') })}
          </button>
        </>
      )}
    </>
  )
}
