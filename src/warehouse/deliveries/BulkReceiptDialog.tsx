/*
 * Provides the drawer in which a delivery is entered and saved. One form holds everything: the
 * fields at the top, the product lines edited by `BulkReceiptLines`, and the notes. The watched
 * lines are reduced to the valid ones, which feed the count, the sum and the submit button, and
 * saving sends only those. Branch and supplier come before what depends on them, so changing
 * either one clears the lines or the invoice number.
 */
import { useMemo } from 'react'
import { getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  DateInput,
  Drawer,
  DrawerContent,
  FieldRow,
  Form,
  FormField,
  Select,
  SubmitButton,
  Textarea,
  useForm,
} from '@/core/ui'
import { ContractorCombobox } from '@/core/contractors'
import { InvoiceNumberCombobox } from '@/core/invoiceNumbers'
import { BulkReceiptLines } from './BulkReceiptLines'
import { createEmptyReceiptLine, type DeliveryEntries, deliverySchema, validLines, valueOf } from './lines'
import { useRecordBulkReceipt } from './useRecordBulkReceipt'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  selectedBranchId: string | null
  branches: readonly { id: string; name: string }[]
}

/** Takes in what one supplier has brought: many products at once. */
export function BulkReceiptDialog({ open, onOpenChange, selectedBranchId, branches }: Props) {
  // The form is keyed by the selected branch because default values are read when it mounts.
  // Another branch therefore starts a new form and discards what was typed.
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent size="large" title={t('warehouse.bulkReceipt.title')}>
        <Delivery key={selectedBranchId} {...{ selectedBranchId, branches }} onDone={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * Holds the form of one delivery. `onDone` closes the drawer and serves both cancelling and a
 * successful save.
 */
function Delivery({
  selectedBranchId,
  branches,
  onDone,
}: Pick<Props, 'selectedBranchId' | 'branches'> & { onDone: () => void }) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const recordBulkReceipt = useRecordBulkReceipt()
  // An empty branch id becomes null, so "no branch" has a single form. The date is today in
  // Poland, whatever the time zone of the device, and one blank line gives the user something to
  // fill in.
  const form = useForm(deliverySchema, {
    defaultValues: {
      branch_id: selectedBranchId || null,
      movement_date: getPolishToday(),
      lines: [createEmptyReceiptLine()],
    },
  })
  const [branchId, supplier, lines] = form.watch(['branch_id', 'contractor_id', 'lines'])
  // Unfinished lines stay in the form but count for nothing: with three lines of which two are
  // valid, the bar and the button say 2.
  const received = useMemo(() => validLines(lines), [lines])
  const total = received.reduce((sum, line) => sum + valueOf(line), 0)

  // `undefined` from the recording means success. Anything else is handed back to the form, and
  // the drawer stays open with the entries intact. The lines are filtered again from the submitted
  // entries, not taken from the last render.
  const save = async (entries: DeliveryEntries) => {
    const refused = await recordBulkReceipt(entries, validLines(entries.lines))
    if (refused !== undefined) return refused
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      wide
      foot={
        <ActionBar
          label={t('warehouse.bulkReceipt.productsToReceive', { number: received.length })}
          sum={total > 0 ? total : undefined}
        >
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton disabled={received.length === 0}>
            {t('warehouse.bulkReceipt.receive')} {received.length > 0 && `(${received.length})`}
          </SubmitButton>
        </ActionBar>
      }
    >
      <FieldRow columns={2}>
        {branches.length > 1 && (
          <FormField form={form} name="branch_id" label={t('warehouse.bulkReceipt.branch')}>
            {(field) => (
              <Select<string | null>
                {...field}
                placeholder={t('warehouse.bulkReceipt.chooseBranch')}
                options={branches.map(({ id, name }) => ({ value: id, label: name }))}
                onValueChange={(branch) => {
                  // The products on offer are loaded per branch, so lines chosen for the previous
                  // one must not remain. They are replaced by a single blank line, not by an empty
                  // list.
                  field.onValueChange(branch)
                  form.setValue('lines', [createEmptyReceiptLine()])
                }}
              />
            )}
          </FormField>
        )}
        <FormField form={form} name="movement_date" label={t('warehouse.date')}>
          {(field) => <DateInput {...field} />}
        </FormField>
        <FormField form={form} name="contractor_id" label={t('warehouse.supplierLabel')}>
          {(field) => (
            <ContractorCombobox
              {...field}
              organizationId={organizationId}
              onValueChange={(contractor) => {
                // The invoice numbers on offer depend on the supplier, so the one chosen before is
                // dropped. Without a supplier that field is disabled.
                field.onValueChange(contractor)
                form.setValue('invoice_number', null)
              }}
            />
          )}
        </FormField>
        <FormField form={form} name="invoice_number" label={t('warehouse.invoiceNumber')} disabled={!supplier}>
          {(field) => (
            <InvoiceNumberCombobox
              {...field}
              contractorId={supplier}
              placeholder={supplier ? undefined : t('warehouse.selectSupplierFirst')}
            />
          )}
        </FormField>
      </FieldRow>
      <BulkReceiptLines form={form} branchId={branchId} lines={lines} />
      <FormField form={form} name="notes" label={t('warehouse.notesMovement')}>
        {(field) => <Textarea {...field} rows={2} placeholder={t('warehouse.notesPlaceholder')} />}
      </FormField>
    </Form>
  )
}
