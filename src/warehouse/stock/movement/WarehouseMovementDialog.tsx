/*
 * Shows a drawer in which goods are received into stock or issued from it. The movement passed in
 * decides whether it is open, which product it is about and which fields the form has. Price,
 * supplier and invoice number belong to a receipt, a reason to an issue. While numbers are typed
 * the form works out the value and the new stock; on submit it hands the entries to
 * useRecordMovement and closes only if nothing came back.
 */
import { useState } from 'react'
import { z } from 'zod'
import { getPolishToday } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  DateInput,
  Drawer,
  DrawerContent,
  Facts,
  FieldRow,
  Form,
  FormField,
  formatMoney,
  formatNumber,
  MoneyInput,
  NumberInput,
  Select,
  SubmitButton,
  Textarea,
  optionalText,
  useForm,
  useLast,
} from '@/core/ui'
import { ContractorCombobox } from '@/core/contractors'
import { InvoiceNumberCombobox } from '@/core/invoiceNumbers'
import { useIssueReasons } from '../../shared/issueReasons'
import { useStockRights } from '../../shared/useStockRights'
import { formatStock } from '../../shared/units'
import type { StockRow } from '../list/useStockList'
import { type MovementType, useRecordMovement } from './useRecordMovement'

/**
 * The quantity must be above 0, because the direction comes from the type of movement and not from
 * a sign. A price of 0 is allowed, and null means that none was given.
 */
const schema = z.object({
  quantity: z.number().positive(),
  unit_price: z.number().min(0).nullable(),
  movement_date: z.string(),
  contractor_id: z.string().nullable(),
  invoice_number: optionalText(),
  reason: z.string().nullable(),
  notes: optionalText(),
})

export interface Movement {
  product: StockRow
  type: MovementType
}

/**
 * Null closes the drawer. Nothing is rendered until there has been a first movement.
 */
export function WarehouseMovementDialog({ movement, onClose }: { movement: Movement | null; onClose: () => void }) {
  const { t } = useLanguage()
  // The content is drawn from this while open follows the movement itself, so the drawer still has
  // something to show when the movement turns null.
  const shown = useLast(movement)
  if (!shown) return null
  const { product, type } = shown
  return (
    <Drawer open={movement !== null} onOpenChange={onClose}>
      <DrawerContent
        title={t(type === 'receipt' ? 'warehouse.receiveGoods' : 'warehouse.issueGoods')}
        description={
          <>
            <b>{product.name}</b>, {t('warehouse.currentStockLabel')}:{' '}
            {formatStock(product.current_quantity, product.unit)}
          </>
        }
      >
        <Entries product={product} type={type} onDone={onClose} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * The same entries serve both types. Fields of the other type are not rendered, and the price and
 * supplier of an issue begin as null.
 */
function Entries({ product, type, onDone }: Movement & { onDone: () => void }) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const { seesPurchasePrices } = useStockRights()
  // Made once when the form mounts and kept through every render, so a second try after a failure
  // carries the same id. Creating it on submit would make each try a new movement.
  const [id] = useState(() => crypto.randomUUID())
  const record = useRecordMovement(product, type, id)
  const isReceipt = type === 'receipt'
  const reasons = useIssueReasons()
  // The last purchase price and the usual supplier are only suggestions for a receipt. The
  // quantity has no default and must be typed.
  const form = useForm(schema, {
    defaultValues: {
      unit_price: isReceipt ? product.last_purchase_price : null,
      contractor_id: isReceipt ? product.default_contractor_id : null,
      movement_date: getPolishToday(),
    },
  })
  // Watched so that the facts and the invoice field follow the typing.
  const [quantity, price, supplier] = form.watch(['quantity', 'unit_price', 'contractor_id'])
  // Stock 8 with an issue of 3 gives 8 + (-1) * 3 = 5, a receipt of 3 gives 11. A quantity not
  // typed yet counts as 0. The result may be negative here; whether the stock suffices is answered
  // when the movement is recorded.
  const after = product.current_quantity + (isReceipt ? 1 : -1) * (quantity ?? 0)

  const save = async (entries: z.output<typeof schema>) => {
    // Undefined alone means that the movement was recorded. Both false and an object with errors
    // go back to the form and leave the drawer open, so the comparison must not become a test for
    // truthiness.
    const refused = await record(entries)
    if (refused !== undefined) return refused
    onDone()
  }
  // The new stock appears once there is a quantity. The value of a receipt also needs a price, for
  // which 0 will do but null will not: 4 at 2.50 shows 10.
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t(isReceipt ? 'warehouse.receiveButton' : 'warehouse.issueButton')}</SubmitButton>
        </ActionBar>
      }
    >
      <FieldRow columns={2}>
        <FormField form={form} name="quantity" label={t('warehouse.quantity')}>
          {(field) => <NumberInput {...field} unit={product.unit} placeholder="0" />}
        </FormField>
        {isReceipt && seesPurchasePrices && (
          <FormField form={form} name="unit_price" label={t('warehouse.unitPrice')}>
            {(field) => <MoneyInput {...field} placeholder="0,00" />}
          </FormField>
        )}
        {!isReceipt && (
          <FormField form={form} name="movement_date" label={t('warehouse.date')}>
            {(field) => <DateInput {...field} />}
          </FormField>
        )}
      </FieldRow>
      <Facts
        facts={[
          isReceipt &&
            seesPurchasePrices && [
              t('warehouse.receiptValue'),
              quantity && price !== null && formatMoney(quantity * price),
            ],
          [t('warehouse.newStock'), quantity && `${formatNumber(after)} ${product.unit}`],
        ]}
      />
      {isReceipt ? (
        <>
          <FormField form={form} name="movement_date" label={t('warehouse.date')}>
            {(field) => <DateInput {...field} />}
          </FormField>
          <FormField form={form} name="contractor_id" label={t('warehouse.supplierLabel')}>
            {(field) => (
              <ContractorCombobox
                {...field}
                organizationId={organizationId}
                onValueChange={(contractor) => {
                  field.onValueChange(contractor)
                  // An invoice number belongs to one supplier, so it is cleared with every change
                  // of supplier. Otherwise the number of the former one would be recorded with the
                  // new one.
                  form.setValue('invoice_number', null)
                }}
              />
            )}
          </FormField>
          <FormField
            form={form}
            name="invoice_number"
            label={t('warehouse.invoiceNumber')}
            disabled={!supplier}
            help={!supplier && t('warehouse.selectSupplierFirst')}
          >
            {(field) => <InvoiceNumberCombobox {...field} contractorId={supplier} />}
          </FormField>
        </>
      ) : (
        <FormField form={form} name="reason" label={t('warehouse.issueReason')}>
          {(field) => <Select {...field} options={reasons} />}
        </FormField>
      )}
      <FormField form={form} name="notes" label={t('warehouse.notesMovement')}>
        {(field) => <Textarea {...field} rows={2} placeholder={t('warehouse.notesPlaceholder')} />}
      </FormField>
    </Form>
  )
}
