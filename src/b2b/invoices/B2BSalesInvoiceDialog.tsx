/*
 * Turns chosen deliveries into one sales invoice, in a drawer. The outer component decides when
 * the drawer is open and what follows its closing; Beginning loads the preview and the branches;
 * Entries builds the form from them and sends it. Entries mounts only after both have loaded,
 * because its starting values depend on them. A refusal keeps the form open, while success closes
 * the drawer and lets the caller clear its selection.
 */
import { useEffect } from 'react'
import { z } from 'zod'
import { dayAfter, getPolishToday, shortDay, toPolishDay } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Alert,
  AlertTitle,
  Button,
  DateInput,
  Drawer,
  DrawerContent,
  FieldRow,
  Form,
  FormField,
  Loaded,
  optionalText,
  Select,
  Strip,
  SubmitButton,
  Textarea,
  useForm,
} from '@/core/ui'
import { failureText } from '@/core/queries'
import { InvoiceLines } from './InvoiceLines'
import { totalsOf } from './totals'
import {
  type InvoicePreview,
  useCreateSalesInvoice,
  useInvoicePreview,
  useNumbering,
  useRenewInvoicing,
} from './useSalesInvoice'

/** By the codes of KSeF. */
export const B2B_INVOICE_PAYMENT_METHODS = [
  { value: '1', label: 'b2b.paidInCash' },
  { value: '2', label: 'b2b.paidByCard' },
  { value: '6', label: 'b2b.paidByTransfer' },
] as const

/**
 * Days from today to the suggested due date: an invoice made on the 1st is due on the 15th.
 */
const USUAL_DAYS = 14

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  /**
   * While this is empty the drawer stays shut, even with open set.
   */
  selectedOrderIds: string[]
  /**
   * Runs after the drawer was asked to close, and only once an invoice was created, not on cancel.
   */
  onSuccess?: () => void
}

/** One sales invoice for deliveries to one company. */
export function B2BSalesInvoiceDialog({ open, onOpenChange, selectedOrderIds, onSuccess }: Props) {
  const { t } = useLanguage()
  const renew = useRenewInvoicing()
  // The way out without a confirmed invoice, by the cancel button or by closing the drawer. The
  // renewal isn't awaited, so closing doesn't wait for it.
  const close = () => {
    onOpenChange(false)
    // an invoice whose answer was lost is there all the same
    void renew()
  }
  return (
    <Drawer
      open={open && selectedOrderIds.length > 0}
      onOpenChange={(isOpen) => (isOpen ? onOpenChange(true) : close())}
    >
      <DrawerContent size="large" title={t('b2b.createSalesInvoice')}>
        <Beginning
          orderIds={selectedOrderIds}
          onClose={close}
          onDone={() => {
            onOpenChange(false)
            onSuccess?.()
          }}
        />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * What the loading step hands on to the form: onClose abandons the work and renews the lists,
 * onDone reports a created invoice.
 */
interface Ways {
  orderIds: string[]
  onClose: () => void
  onDone: () => void
}

/**
 * An error with the code P0001, which PostgreSQL gives to exceptions raised by its functions, is
 * shown as a plain message. Other errors are left to Loaded.
 */
function Beginning(ways: Ways) {
  const preview = useInvoicePreview(ways.orderIds)
  const { allBranches, loading } = useUserBranches({ moduleName: 'inventory' })
  // several buyers, or somebody else was quicker
  if (preview.error && (preview.error as { code?: string }).code === 'P0001')
    return <Alert variant="destructive">{failureText(preview.error)}</Alert>
  // While the branches load, the preview is held back even if it has arrived; otherwise the form
  // would start with no branch to choose.
  return (
    <Loaded from={loading ? { data: undefined, error: null } : preview}>
      {(found) => <Entries {...ways} preview={found} branches={allBranches} />}
    </Loaded>
  )
}

/**
 * The starting branch is the one named in the preview if it is in the list, else the first, else
 * none. The notes start with the place, a heading and a line for each order, and stay editable.
 * That text is Polish whatever language the screen has.
 */
function Entries({
  orderIds,
  preview,
  branches,
  onClose,
  onDone,
}: Ways & { preview: InvoicePreview; branches: { id: string; name: string }[] }) {
  const { t, count } = useLanguage()
  const { buyer, orders, place, lines } = preview
  const create = useCreateSalesInvoice(orderIds, preview)
  const today = getPolishToday()
  // Makes a fresh rule for each of the three dates, all with the same message for a missing or
  // malformed day.
  const day = () => z.iso.date(t('b2b.dateMissing'))
  const form = useForm(
    z.object({
      branch_id: z.string(),
      pattern_id: z.string(),
      invoice_date: day(),
      sale_date: day(),
      due_date: day(),
      payment_method: z.string(),
      notes: optionalText(),
    }),
    {
      defaultValues: {
        // goods are sold by the company of the branch that they have left
        branch_id: branches.find(({ id }) => id === preview.branch_id)?.id ?? branches[0]?.id ?? null,
        invoice_date: today,
        sale_date: today,
        due_date: dayAfter(today, USUAL_DAYS),
        payment_method: '6',
        notes: [
          place ?? '',
          'Dotyczy zamówień:',
          ...orders.map((order) => `${order.order_number} z ${shortDay(toPolishDay(order.created_at))}`),
        ].join('\n'),
      },
    },
  )
  const [branchId, patternId] = form.watch(['branch_id', 'pattern_id'])
  // Numbering belongs to a branch, so another branch loads other patterns. The effect below keeps
  // the current pattern if the new list has it, else takes the default one, else the first. With
  // no patterns it sets an empty id, which keeps the submit button disabled.
  const { data: patterns } = useNumbering(branchId)
  useEffect(() => {
    if (patterns && !patterns.some(({ id }) => id === patternId))
      form.setValue('pattern_id', (patterns.find(({ is_default }) => is_default) ?? patterns[0])?.id ?? '')
  }, [patterns, patternId, form])
  // Only the gross total is needed here, for the bar at the foot.
  const { gross } = totalsOf(lines)

  // Submitting needs a buyer with a NIP, a numbering pattern and at least one line; without a NIP
  // an alert takes the place of the buyer's data. The notes field grows with the orders: one order
  // gives 3 rows, four or more give 6.
  return (
    <Form
      form={form}
      wide
      onSubmit={async (entries) => {
        // Gives back something only when the invoice was refused. Returning that to the form ends
        // the submit before onDone, so the entries stay for another try.
        const refused = await create(entries)
        if (refused) return refused
        onDone()
      }}
      foot={
        <ActionBar label={t('b2b.gross')} sum={gross}>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton disabled={!buyer.nip || !patternId || lines.length === 0}>
            {t('b2b.createSalesInvoice')}
          </SubmitButton>
        </ActionBar>
      }
    >
      {buyer.nip ? (
        <p>
          <span className="k-soft">{t('b2b.invoiceBuyer')}</span>
          <b className="block">{buyer.name}</b>
          NIP: {buyer.nip}
          {buyer.address && ` · ${buyer.address}`}
          <span className="k-soft block">{count(orders.length, 'b2b.selectedOrders')}</span>
        </p>
      ) : (
        <Alert variant="destructive">
          <AlertTitle>{t('b2b.noCompanyData')}</AlertTitle>
          {t('b2b.noCompanyDataNote', { branch: place ?? '—' })}
        </Alert>
      )}
      <FieldRow columns={2}>
        <FormField form={form} name="branch_id" label={t('b2b.selectBranch')}>
          {(field) => <Select {...field} options={branches.map(({ id, name }) => ({ value: id, label: name }))} />}
        </FormField>
        <FormField form={form} name="pattern_id" label={t('b2b.invoicePattern')}>
          {(field) => (
            <Select
              {...field}
              placeholder={t('b2b.selectPattern')}
              options={(patterns ?? []).map(({ id, name, next_number }) => ({
                value: id,
                label: `${name} (${next_number})`,
              }))}
            />
          )}
        </FormField>
      </FieldRow>
      <FieldRow columns={3}>
        <FormField form={form} name="invoice_date" label={t('b2b.invoiceDate')}>
          {(field) => <DateInput {...field} />}
        </FormField>
        <FormField form={form} name="sale_date" label={t('b2b.saleDate')}>
          {(field) => <DateInput {...field} />}
        </FormField>
        <FormField form={form} name="due_date" label={t('b2b.dueDate')}>
          {(field) => <DateInput {...field} ahead />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="payment_method" label={t('b2b.paymentMethod')}>
        {(field) => (
          <Strip
            {...field}
            options={B2B_INVOICE_PAYMENT_METHODS.map(({ value, label }) => ({
              value: value as string,
              label: t(label),
            }))}
          />
        )}
      </FormField>
      <InvoiceLines lines={lines} ofLines={preview.line_count} />
      <FormField form={form} name="notes" label={t('b2b.notes')}>
        {(field) => (
          <Textarea {...field} placeholder={t('b2b.invoiceNotes')} rows={Math.max(3, Math.min(6, orders.length + 2))} />
        )}
      </FormField>
    </Form>
  )
}
