/*
 * Lines up the less used parts of the invoice form, one fold under another. They all work on the
 * same form object, so a change in one is seen by any other that watches the field. The two small
 * folds for the seller and the notes are defined here, and the rest are imported.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { FormField, Textarea, TextInput } from '@/core/ui'
import type { InvoiceForm } from '../invoice'
import { Annotations } from './Annotations'
import { CurrencyFold } from './CurrencyFold'
import { DeliveryFold } from './DeliveryFold'
import { Fold, joined } from './Fold'
import { DepositItemsEditor } from './lists'
import { OrderFold } from './OrderFold'

/** What most invoices leave as it is. Each line says what is in it, and opens by itself when something in it is wrong. */
export function Folds({
  form,
  gross,
  onCurrency,
}: {
  form: InvoiceForm
  /**
   * Goes only to the deposits, which are added to it for the sum to pay.
   */
  gross: number
  /** Hears of another currency. */
  onCurrency: (code: string) => void
}) {
  const { t } = useLanguage()
  return (
    <section aria-label={t('invoiceForm.more')}>
      <CurrencyFold form={form} onCurrency={onCurrency} />
      <Annotations form={form} />
      <DepositItemsEditor form={form} gross={gross} />
      <OrderFold form={form} />
      <DeliveryFold form={form} />
      <SellerFold form={form} />
      <NotesFold form={form} />
    </section>
  )
}

function SellerFold({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  // One list serves both for watching and for drawing the inputs, in this order. The literal types
  // let each name double as a form field and as the end of a text key.
  const names = ['place_of_issue', 'customer_number', 'seller_email', 'seller_phone'] as const
  // Unpacked by the order of names: the first is the place and the third the e-mail. Moving a name
  // changes what the heading shows.
  const [place, , email] = useWatch({ control: form.control, name: names })
  return (
    <Fold form={form} names={[]} title={t('invoiceForm.sellerOnInvoice')} note={joined(place, email)}>
      {names.map((name) => (
        <FormField key={name} form={form} name={name} label={t(`invoiceForm.${name}`)}>
          {(field) => <TextInput {...field} autoComplete="off" />}
        </FormField>
      ))}
    </Fold>
  )
}

function NotesFold({ form }: { form: InvoiceForm }) {
  const { t } = useLanguage()
  // Watched so that the heading follows the typing; empty notes fall back to the text for none.
  const notes = useWatch({ control: form.control, name: 'notes' })
  return (
    <Fold form={form} names={[]} title={t('invoiceForm.notes')} note={notes}>
      <FormField form={form} name="notes" className="col-span-full" help={t('invoiceForm.notesHint')}>
        {(field) => <Textarea {...field} aria-label={t('invoiceForm.notes')} />}
      </FormField>
    </Fold>
  )
}
