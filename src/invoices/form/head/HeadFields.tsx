/*
 * Draws the head of the invoice form: buyer, branch, type, number, dates and payment. The parts
 * share one form object and watch the fields they depend on, so a change of type or branch in one
 * shows in the others. Apart from the buyer, the fields sit in a block that the brief button opens
 * and that errors force open. Changes that touch more than one field go through the parent's
 * callbacks or several setValue calls, while the next number and the sum due come in from outside.
 */
import { Pencil, Undo2 } from 'lucide-react'
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { Link, useNavigate } from 'react-router'
import { getPolishToday, shortDay } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Button,
  DateInput,
  Field,
  FieldRow,
  FormField,
  formatAmount,
  IconButton,
  MoneyInput,
  Select,
  TextInput,
} from '@/core/ui'
import { currencySign } from '../../shared/amounts'
import { INVOICE_PAYMENT_METHODS, INVOICE_TYPES, isCorrection } from '../../shared/codes'
import { invoicePage } from '../../shared/paths'
import type { InvoiceForm } from '../invoice'
import type { StoredInvoice } from '../record'
import { useBranchesWithInvoiceSettings } from '../starts/branchDefaults'
import type { Start } from '../starts/readStart'
import { BuyerFields } from './BuyerFields'
import { CorrectionChooser } from './CorrectionChooser'

interface HeadProps {
  form: InvoiceForm
  organizationId: string
  stored: StoredInvoice['invoice'] | undefined
  /** Takes over what the branch usually says on its invoices. */
  onBranch: (id: string) => void
  onPrivate: (isPrivate: boolean) => void
  receipt: Start['receipt']
  /** the number that the invoice gets if nobody is quicker */
  nextNumber: string | undefined
  /** deposits included */
  due: number
}

/** What stands at the head of the invoice. On a phone one line says it, and a press opens the fields. */
export function HeadFields(props: HeadProps) {
  const { form } = props
  const { t } = useLanguage()
  const [isOpen, setOpen] = useState(false)
  // An error in a folded field could not be seen, so errors keep the block open whatever isOpen
  // says. A press still flips isOpen, which shows once the errors are gone.
  const hasErrors = headNames.some((name) => form.formState.errors[name])
  return (
    <FieldRow columns={5}>
      <BuyerFields {...props} />
      <Button
        className="k-invoice__brief"
        aria-expanded={isOpen || hasErrors}
        onClick={() => setOpen((isOpenNow) => !isOpenNow)}
      >
        <Brief {...props} />
      </Button>
      <div className="k-invoice__head" data-open={isOpen || hasErrors || undefined} aria-label={t('invoiceForm.head')}>
        <BranchField {...props} />
        <TypeField {...props} />
        <NumberField {...props} />
        <FormField form={form} name="invoice_date" label={t('invoiceForm.issueDate')} required>
          {(field) => <DateInput {...field} brief />}
        </FormField>
        <SaleDateField {...props} />
        <PaymentFields {...props} />
      </div>
    </FieldRow>
  )
}

/**
 * The fields inside the folding block that invoiceSchema can refuse. One that becomes required
 * there must be added here, or its error stays folded away. The buyer's fields are not listed
 * because they stand outside the block.
 */
const headNames = [
  'branch_id',
  'invoice_number',
  'invoice_date',
  'sale_date',
  'due_date',
  'payment_method',
  'amount_paid',
] as const

/**
 * Until a number is typed the proposed one is shown, and with neither the plain heading, so the
 * button does not lose its text.
 */
function Brief({ form, nextNumber }: HeadProps) {
  const { t } = useLanguage()
  const [isTyped, number, day, until] = useWatch({
    control: form.control,
    name: ['is_number_typed', 'invoice_number', 'invoice_date', 'due_date'],
  })
  return (
    <>
      <b>{(isTyped ? number : nextNumber) || t('invoiceForm.head')}</b>
      {day && ` · ${day === getPolishToday() ? t('invoiceForm.today') : shortDay(day)}`}
      {until && ` · ${t('invoiceForm.until', { day: shortDay(until) })}`}
    </>
  )
}

function BranchField({ form, organizationId, onBranch }: HeadProps) {
  const { t } = useLanguage()
  const chosen = useWatch({ control: form.control, name: 'branch_id' })
  // Undefined until the settings have loaded, which keeps the warning about the NIP back. It
  // appears when neither the branch nor its organisation has one.
  const seller = useBranchesWithInvoiceSettings(organizationId).data?.find(({ id }) => id === chosen)
  const { accessibleBranches, loading } = useUserBranches({ moduleName: 'invoices', includeInactive: false })
  // onBranch stands after the spread field and so replaces the field's own handler: the parent has
  // to write branch_id itself, along with what the branch brings.
  return (
    <FormField
      form={form}
      name="branch_id"
      label={t('invoiceForm.branch')}
      required
      help={
        seller &&
        !seller.company_nip &&
        !seller.organizations?.nip && (
          <Link className="text-amber underline" to={`/dashboard/branches/${seller.id}?tab=invoice`}>
            {t('invoiceForm.sellerWithoutNip')}
          </Link>
        )
      }
    >
      {(field) => (
        <Select
          {...field}
          disabled={loading}
          placeholder={t(loading ? 'common.loading' : 'invoiceForm.chooseBranch')}
          options={accessibleBranches.map(({ id: value, name }) => ({ value, label: name }))}
          onValueChange={onBranch}
        />
      )}
    </FormField>
  )
}

/** A correction begins with the invoice that it corrects, so choosing one asks for that first. */
function TypeField({ form, organizationId, stored }: HeadProps) {
  const { t } = useLanguage()
  const [isChoosing, setChoosing] = useState(false)
  const [type, contractorId] = useWatch({ control: form.control, name: ['invoice_type', 'contractor_id'] })
  // Of the corrections, KOR is offered for choosing; another one is listed just when the invoice
  // already has it, so that the disabled select can still show its value.
  const offered = INVOICE_TYPES.filter((one) => one === type || !isCorrection(one) || one === 'KOR')
  return (
    <>
      <FormField form={form} name="invoice_type" label={t('invoiceForm.type')}>
        {({ onValueChange, ...field }) => (
          <Select
            {...field}
            // the number was given by the type
            disabled={Boolean(stored) || isCorrection(type)}
            options={offered.map((value) => ({ value, label: t(`invoiceCodes.types.${value}`) }))}
            onValueChange={(next) => {
              // Returns before onValueChange, so the type stays as it was, and closing the drawer
              // leaves the form untouched.
              if (next === 'KOR') return setChoosing(true)
              // VAT of an advance is owed for the day on which the money came
              if (next === 'ZAL') form.setValue('sale_date', getPolishToday(), { shouldDirty: true })
              else if (type === 'ZAL') form.resetField('sale_date')
              // Here type is still the old one from this render, which is how leaving ZAL is
              // noticed. From ZAL to VAT, sale_date goes back to its default value in the form;
              // from VAT to another type it is left alone.
              onValueChange(next)
            }}
          />
        )}
      </FormField>
      <CorrectionChooser
        open={isChoosing}
        onOpenChange={setChoosing}
        organizationId={organizationId}
        contractorId={contractorId}
      />
    </>
  )
}

function SaleDateField({ form }: HeadProps) {
  const { t } = useLanguage()
  // An advance keeps its day of payment in the same sale_date field; just the label differs.
  const type = useWatch({ control: form.control, name: 'invoice_type' })
  return (
    <FormField
      form={form}
      name="sale_date"
      label={t(type === 'ZAL' ? 'invoiceForm.dayPaid' : 'invoiceForm.saleDate')}
      required
    >
      {(field) => <DateInput {...field} brief />}
    </FormField>
  )
}

function NumberField({ form, stored, nextNumber }: HeadProps) {
  const { t } = useLanguage()
  const isTyped = useWatch({ control: form.control, name: 'is_number_typed' })
  // Typing starts from the proposed number, or from null if none has come yet. Going back clears
  // the number, and with is_number_typed false the schema does not ask for one.
  const byHand = (isByHand: boolean) => {
    form.setValue('invoice_number', isByHand ? (nextNumber ?? null) : null, { shouldDirty: true })
    form.setValue('is_number_typed', isByHand, { shouldDirty: true })
  }
  // While the pattern numbers the invoice, the box shows the proposal read-only without writing it
  // to the form. A stored invoice gets no button to switch.
  return (
    <FormField form={form} name="invoice_number" label={t('invoiceForm.number')} required>
      {(field) => (
        <span className="k-invoice__number">
          <TextInput
            {...field}
            readOnly={!isTyped}
            value={isTyped ? field.value : (nextNumber ?? '')}
            placeholder={isTyped ? undefined : t('invoiceForm.numberComes')}
          />
          {!stored && (
            <IconButton
              icon={isTyped ? Undo2 : Pencil}
              label={t(isTyped ? 'invoiceForm.numberByPattern' : 'invoiceForm.numberByHand')}
              onClick={() => byHand(!isTyped)}
            />
          )}
        </span>
      )}
    </FormField>
  )
}

/** What was paid once is changed by its payments, on the invoice's own page. */
function PaymentFields({ form, organizationId, stored, due }: HeadProps) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const [status, type, currency, method, accounts, branchId] = useWatch({
    control: form.control,
    name: ['payment_status', 'invoice_type', 'currency_code', 'payment_method', 'bank_accounts', 'branch_id'],
  })
  const seller = useBranchesWithInvoiceSettings(organizationId).data?.find(({ id }) => id === branchId)
  // Warns of a bank transfer with nowhere to go. Blank text counts as no account: a branch account
  // of two spaces and an empty list on the invoice give the warning. While the branch settings
  // load, or once the invoice is paid, there is none.
  const lacksAccount =
    method === 'przelew' &&
    status !== 'paid' &&
    // without one of its own, the invoice names the branch's
    seller !== undefined &&
    !seller.company_bank_account?.trim() &&
    !accounts.some(({ account_number }) => account_number?.trim())
  // A correction with due at 0 or -120 asks for no payment. The schema still wants due_date and
  // payment_method, so they must already have values in the form. This return has to stay below
  // the hooks, whose order must not change between renders.
  if (isCorrection(type) && due <= 0)
    return (
      <Field label={t('invoiceForm.payment')} className="col-span-3 max-md:col-span-2">
        <p className="k-invoice__none">{t('invoiceForm.nothingToPay')}</p>
      </Field>
    )
  const sign = currencySign(currency)
  // With a stored payment the status is replaced by a button to the invoice's page. Without one it
  // can be chosen here, and "partial" also asks for the amount.
  return (
    <>
      <FormField form={form} name="due_date" label={t('invoiceForm.dueDate')} required>
        {(field) => <DateInput {...field} brief ahead />}
      </FormField>
      <FormField
        form={form}
        name="payment_method"
        label={t('invoiceForm.paymentMethod')}
        required
        help={lacksAccount && t('invoiceForm.noAccount')}
      >
        {(field) => (
          <Select
            {...field}
            options={methodsWith(field.value).map((value) => ({ value, label: t('invoiceCodes.methods', value) }))}
          />
        )}
      </FormField>
      {stored && stored.amount_paid > 0 ? (
        <Field label={t('invoiceForm.paymentStatus')}>
          <Button variant="plain" className="-ml-4" onClick={() => navigate(invoicePage(stored.id))}>
            {t('invoiceForm.paidSoFar', { amount: `${formatAmount(stored.amount_paid)} ${sign}` })}
          </Button>
        </Field>
      ) : (
        <FormField form={form} name="payment_status" label={t('invoiceForm.paymentStatus')}>
          {(field) => (
            <Select
              {...field}
              options={(['unpaid', 'partial', 'paid'] as const).map((value) => ({
                value,
                label: t(`invoiceCodes.statuses.${value}`),
              }))}
            />
          )}
        </FormField>
      )}
      {status === 'partial' && !stored?.amount_paid && (
        <FormField form={form} name="amount_paid" label={t('invoiceForm.amountPaid')} required>
          {(field) => <MoneyInput {...field} unit={sign} />}
        </FormField>
      )}
    </>
  )
}

/** The usual ones, and the one that is stored. */
function methodsWith(present: string | null): readonly string[] {
  // A stored method outside the list is added at the end, so the select has an option for its
  // value. Null gives the plain list.
  const usual: readonly string[] = INVOICE_PAYMENT_METHODS
  return present && !usual.includes(present) ? [...usual, present] : usual
}
