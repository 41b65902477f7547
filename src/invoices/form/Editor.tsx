/*
 * The form in which an invoice is written, for a new one as well as a saved one. The form object
 * holds the values; the editor watches those it counts with and works out totals, the amount due
 * and the number pattern on each render. Changes of lines, currency or private buyer go through
 * heedSale, which keeps the split payment mark in step, and line changes also add the annotations
 * that their rates demand. Lines from both product pickers take the same path as typed ones.
 * Submitting hands over to useSaveInvoice.
 */
import { Package, UtensilsCrossed } from 'lucide-react'
import { useState } from 'react'
import { useController, useWatch } from 'react-hook-form'
import { round2 } from '@/core/money'
import { useActionPermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  Banner,
  Button,
  ButtonLink,
  Field,
  Form,
  formatAmount,
  FormField,
  notify,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import { type PickedLine, WarehouseProductPicker } from '@/warehouse'
import { currencySign, type InvoiceParts, invoiceTotals } from '../shared/amounts'
import { isCorrection } from '../shared/codes'
import { invoicePage, INVOICES } from '../shared/paths'
import { Folds } from './folds/Folds'
import { AdvancesField } from './head/AdvancesField'
import { HeadFields } from './head/HeadFields'
import { findInvoicePattern, useInvoicePatterns } from './head/numbering'
import { useAdvances } from './head/useAdvances'
import { invoiceSchema, newInvoiceValues } from './invoice'
import './invoiceForm.css'
import { addPickedProductsAsLines, type FormLine, isEmptyLine } from './lines/formLine'
import { InvoiceItemsEditor } from './lines/InvoiceItemsEditor'
import { PosMenuProductPicker } from './lines/PosMenuProductPicker'
import { applyBranchDefaults, useBranchesWithInvoiceSettings } from './starts/branchDefaults'
import type { Start } from './starts/readStart'
import { readInvoice } from './readInvoice'
import { entriesOf, type StoredInvoice } from './record'
import { type Sale, splitPaymentAfter } from './splitPayment'
import { useSaveInvoice } from './useSaveInvoice'
import { VatSummary } from './VatSummary'

/** What a rate asks the invoice to say. */
const demanded = [
  ['oo', 'reverse_charge'],
  ['zw', 'tax_exempt'],
] as const

/**
 * Give "stored" for a saved invoice and "start" for a new one; without "stored" the invoice counts
 * as new, which decides the permission asked for, the texts and where cancelling leads.
 */
export function Editor({
  organizationId,
  stored,
  start,
}: {
  organizationId: string
  stored?: StoredInvoice
  start?: Start
}) {
  const { t } = useLanguage()
  const isNew = !stored
  // Drawn once and kept through later renders, so that a second try at saving concerns the same
  // invoice.
  const [id] = useState(() => stored?.invoice.id ?? crypto.randomUUID())
  // A saved invoice can be read again through "newest". For a new one the values of the start
  // override the plain defaults.
  const form = useForm(
    invoiceSchema,
    stored
      ? { values: entriesOf(stored), newest: async () => entriesOf(await readInvoice(id)) }
      : { defaultValues: { ...newInvoiceValues(), ...start?.values } },
  )
  const { canPerformAction, loading } = useActionPermissions()
  const mayWrite = canPerformAction('invoices', isNew ? 'create' : 'edit')
  const [picker, setPicker] = useState<'menu' | 'warehouse' | null>(null)

  const items = useController({ control: form.control, name: 'items' })
  const lines = items.field.value
  const [type, branchId, currency, isPrivate, annotations, deposits, advances] = useWatch({
    control: form.control,
    name: ['invoice_type', 'branch_id', 'currency_code', 'is_private', 'annotations', 'deposit_items', 'advances'],
  })
  const branches = useBranchesWithInvoiceSettings(organizationId)
  // Only a new invoice needs a number, so the patterns are wanted just for somebody who may create
  // it. The one that fits the type gives the number shown in the head and the id used in saving.
  const patterns = useInvoicePatterns(branchId, isNew && mayWrite)
  const pattern = findInvoicePattern(patterns.data, type)
  const settled = useAdvances(form, id)

  // The lines as they were before a correction: from the corrected invoice when the correction is
  // new, from the record when it is saved. Undefined when there is nothing to compare with.
  const before = start?.corrected?.lines ?? stored?.before
  // Earlier lines carry a mark that tells them from the present ones, and lines still empty are
  // left out. For the type "ROZ" the rates come from the advances ticked in the form, and are
  // missing until those are loaded.
  const parts: InvoiceParts = {
    items: [
      ...(before ?? []).map((line) => ({ ...line, before_correction: true })),
      ...lines.filter((line) => !isEmptyLine(line)),
    ],
    advances:
      type === 'ROZ'
        ? settled.data?.filter((one) => advances.includes(one.id)).flatMap(({ rates }) => rates)
        : (start?.corrected?.advances ?? stored?.advanceChanges),
  }
  const totals = invoiceTotals(parts)
  // A deposit without an amount counts as 0. Rounding removes the noise of adding fractions: 0.1 +
  // 0.2 gives 0.3, and with a gross of 100 the amount due is 100.3.
  const deposited = round2(deposits.reduce((sum, { amount }) => sum + (amount ?? 0), 0))
  const due = round2(totals.amount_gross + deposited)
  const { save, issuedNumber } = useSaveInvoice({
    id,
    organizationId,
    isNew,
    links: start?.links,
    renewsSeller: Boolean(stored && !stored.invoice.seller_nip),
    patternId: pattern?.id,
  })

  // Compares the sale before and after one change and lets splitPaymentAfter decide. "Before"
  // comes from this render's values, so pass only what changes: a new currency leaves private
  // buyer and lines as they were, and new lines arrive as "next". The totals here count the
  // present lines alone, without earlier lines or advances. The form is touched only when the
  // answer differs, so it does not become dirty for nothing.
  const heedSale = (changed: Partial<Sale>, next = lines) => {
    const before = { currency, isPrivate, ...invoiceTotals({ items: lines }) }
    const now = { ...before, ...changed, ...invoiceTotals({ items: next }) }
    const isOn = form.getValues('split_payment')
    const isOnNow = splitPaymentAfter(isOn, before, now)
    if (isOnNow !== isOn) form.setValue('split_payment', isOnNow, { shouldDirty: true })
  }
  // Every change of lines has to come through here, or the split payment mark and the annotations
  // would no longer follow the lines.
  const changeItems = (next: FormLine[]) => {
    items.field.onChange(next)
    heedSale({}, next)
    // Annotations are added but not taken away: removing the last "zw" line leaves "tax_exempt" in
    // place. They are read from the form afresh, since with both rates present the second round
    // must see what the first has added. "lines" still holds the state before the change, so the
    // notice appears only when the rate is new to the invoice.
    for (const [code, annotation] of demanded) {
      const isAsked = next.some(({ vat_rate }) => vat_rate === code)
      if (!isAsked || form.getValues('annotations').includes(annotation)) continue
      form.setValue('annotations', [...form.getValues('annotations'), annotation], { shouldDirty: true })
      // told once, when the rate is chosen
      if (!lines.some(({ vat_rate }) => vat_rate === code)) notify.info(t(`invoiceForm.marked.${annotation}`))
    }
  }
  // Fills in what the branch has set as its defaults, or just its id when its settings are not
  // found. Errors are checked at once only after a first try at submitting, so that nobody is
  // scolded early.
  const chooseBranch = (chosen: string) => {
    const branch = branches.data?.find((one) => one.id === chosen)
    const values = branch ? applyBranchDefaults(branch) : { branch_id: chosen }
    for (const [name, value] of Object.entries(values))
      form.setValue(name as 'branch_id', value as string, {
        shouldDirty: true,
        shouldValidate: form.formState.isSubmitted,
      })
  }
  const pick = (picked: PickedLine[]) => changeItems(addPickedProductsAsLines(lines, picked))
  const isDifference = isCorrection(type)

  return (
    <div
      className="k-invoice k-rest"
      // whoever writes lines need not leave them to issue the invoice
      onKeyDownCapture={(event) => {
        // Ctrl+Enter or Cmd+Enter is caught on its way down, before a field of the line editor can
        // take Enter for itself. requestSubmit, unlike submit, raises the submit event, so the
        // form's own handling runs. A target that belongs to no form does nothing.
        if (event.key !== 'Enter' || !(event.ctrlKey || event.metaKey)) return
        event.preventDefault()
        event.stopPropagation()
        ;(event.target as HTMLInputElement).form?.requestSubmit()
      }}
    >
      <Form
        wide
        form={form}
        onSubmit={save}
        foot={
          <ActionBar
            label={t(isDifference ? 'invoiceForm.difference' : 'invoiceForm.toPay')}
            sum={due}
            unit={currencySign(currency)}
            note={t('invoiceForm.withVat', { vat: formatAmount(totals.amount_vat) })}
          >
            <ButtonLink to={isNew ? INVOICES : invoicePage(id)}>{t('common.cancel')}</ButtonLink>
            {mayWrite && (
              <SubmitButton>
                {t(isNew ? (isDifference ? 'invoiceForm.issueCorrection' : 'invoiceForm.issue') : 'invoiceForm.save')}
              </SubmitButton>
            )}
          </ActionBar>
        }
      >
        {!loading && !mayWrite && <Alert>{t('access.viewOnlyMode')}</Alert>}
        {isDifference && (
          <div className="k-invoice__why">
            {start?.corrected && (
              <Field label={t('invoiceForm.corrected')}>
                <p className="k-invoice__none">{start.corrected.number}</p>
              </Field>
            )}
            <FormField form={form} name="correction_reason" label={t('invoiceForm.reason')} required>
              {(field) => <TextInput {...field} placeholder={t('invoiceForm.reasonExample')} />}
            </FormField>
          </div>
        )}
        <HeadFields
          form={form}
          organizationId={organizationId}
          stored={stored?.invoice}
          onBranch={chooseBranch}
          onPrivate={(isNowPrivate) => heedSale({ isPrivate: isNowPrivate })}
          receipt={start?.receipt}
          nextNumber={issuedNumber ?? pattern?.next_number}
          due={due}
        />
        {type === 'ROZ' && <AdvancesField form={form} found={settled} />}
        {start?.isPaidInParts && <Banner tone="wait">{t('invoiceForm.paidInParts')}</Banner>}
        <div>
          <InvoiceItemsEditor
            items={lines}
            onChange={changeItems}
            before={before}
            isOss={annotations.includes('oss')}
            showsFaults={items.fieldState.invalid}
            tools={
              branchId && (
                <>
                  <Button variant="plain" icon={UtensilsCrossed} onClick={() => setPicker('menu')}>
                    {t('invoiceForm.fromMenu')}
                  </Button>
                  <Button variant="plain" icon={Package} onClick={() => setPicker('warehouse')}>
                    {t('invoiceForm.fromWarehouse')}
                  </Button>
                </>
              )
            }
          />
          {items.fieldState.error?.message && (
            <p role="alert" className="k-error">
              {items.fieldState.error.message}
            </p>
          )}
        </div>
        <div className="k-invoice__rest">
          <Folds form={form} gross={totals.amount_gross} onCurrency={(code) => heedSale({ currency: code })} />
          <VatSummary parts={parts} deposits={deposited} />
        </div>
      </Form>
      {branchId && (
        <>
          <PosMenuProductPicker
            open={picker === 'menu'}
            onOpenChange={(open) => setPicker(open ? 'menu' : null)}
            organizationId={organizationId}
            branchId={branchId}
            onProductsSelected={pick}
          />
          <WarehouseProductPicker
            open={picker === 'warehouse'}
            onOpenChange={(open) => setPicker(open ? 'warehouse' : null)}
            branchId={branchId}
            onProductsSelected={pick}
          />
        </>
      )}
    </div>
  )
}
