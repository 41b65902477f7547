/*
 * Corrects a recorded stock movement in a drawer. The movement is turned into form entries,
 * checked by the schema and passed to useCorrectMovement; the drawer closes itself only when that
 * gives back no refusal. The parent decides with `movement` whether the drawer is open, and null
 * means closed.
 */
import { z } from 'zod'
import { useOrganization } from '@/core/organisation'
import { newestRow } from '@/core/queries'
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
  MoneyInput,
  NumberInput,
  optionalText,
  requiredText,
  Select,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import { ContractorCombobox } from '@/core/contractors'
import { useIssueReasons } from '../../shared/issueReasons'
import { useStockRights } from '../../shared/useStockRights'
import type { ProductDetail } from '../useStockProduct'
import { kindOf } from './kinds'
import type { StockMovement } from './useMovements'
import { useCorrectMovement } from './useMovementWrites'

/**
 * A quantity of 0 or less is refused, because the sign is not entered here. A price may be 0, for
 * goods that cost nothing, or null when none is known.
 */
const schema = z.object({
  movement_date: requiredText(),
  quantity: z.number().positive(),
  unit_price: z.number().min(0).nullable(),
  contractor_id: z.string().nullable(),
  reason: optionalText(),
  notes: optionalText(),
})

/**
 * Brings a movement into the shape the form works with: a quantity of -3 is shown as 3, which the
 * schema's `positive()` needs, and the date loses any time after its ten characters. The first
 * entries and the newly read ones both pass through here, so they can be compared like with like.
 */
const entriesOf = (movement: Pick<StockMovement, keyof z.input<typeof schema>>) => ({
  ...movement,
  quantity: Math.abs(movement.quantity),
  movement_date: movement.movement_date.slice(0, 10),
})

/** Corrects what somebody wrote down of a receipt or an issue; the stock follows. */
export function EditMovementDialog({
  movement,
  product,
  onClose,
}: {
  movement: StockMovement | null
  product: ProductDetail
  onClose: () => void
}) {
  const { t } = useLanguage()
  // `open` follows `movement`, but the title and the form read `shown`, so the drawer can still
  // have its content when the movement has gone back to null. Before the first movement there is
  // nothing to draw.
  const shown = useLast(movement)
  if (!shown) return null
  return (
    <Drawer open={movement !== null} onOpenChange={onClose}>
      <DrawerContent title={t('warehouse.movements.edit')} description={`${t(kindOf(shown).label)}: ${product.name}`}>
        <Entries movement={shown} unit={product.unit} onDone={onClose} />
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ movement, unit, onDone }: { movement: StockMovement; unit: string; onDone: () => void }) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const { seesPurchasePrices } = useStockRights()
  const correct = useCorrectMovement(movement.id!)
  const reasons = useIssueReasons()
  const form = useForm(schema, {
    values: entriesOf(movement),
    // Reads the row again by its id, so that the form can learn what has been saved in the
    // meantime.
    newest: async () => entriesOf(await newestRow('inventory_movements', movement.id!)),
  })
  const reason = form.watch('reason')
  // Chooses between a list and a free text field for the reason. An issue with no reason, or with
  // one from the list, gets the list. One whose reason is not among the options gets the text
  // field, as the list could not show it. Movements that are not issues have the text field too.
  // As the reason is watched, emptying the text field of an issue brings the list.
  const hasKnownReason =
    movement.movement_type === 'issue' && (!reason || reasons.some(({ value }) => value === reason))

  const save = async (entries: z.output<typeof schema>) => {
    // A refusal is handed back to the form and the drawer stays open, with the entries still in
    // it.
    const refused = await correct(entries)
    if (refused) return refused
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t('common.save')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="movement_date" label={t('common.date')}>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="quantity" label={t('warehouse.quantity')}>
          {(field) => <NumberInput {...field} unit={unit} />}
        </FormField>
        {seesPurchasePrices && (
          <FormField form={form} name="unit_price" label={t('warehouse.unitPrice')}>
            {(field) => <MoneyInput {...field} />}
          </FormField>
        )}
      </FieldRow>
      <FormField form={form} name="contractor_id" label={t('warehouse.supplierLabel')}>
        {(field) => <ContractorCombobox {...field} organizationId={organizationId} />}
      </FormField>
      <FormField form={form} name="reason" label={t('warehouse.issueReason')}>
        {(field) => (hasKnownReason ? <Select {...field} options={reasons} /> : <TextInput {...field} />)}
      </FormField>
      <FormField form={form} name="notes" label={t('common.notes')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
    </Form>
  )
}
