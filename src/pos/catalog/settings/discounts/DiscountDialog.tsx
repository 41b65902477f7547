/*
 * Shows the dialog in which a discount of a branch is added or changed. The caller owns the open
 * state through `edited`, and closing, cancelling and a successful save all end in `onClose`. The
 * form watches some of its own fields to fit the label, the input and the note switches to the
 * kind of discount. On submit it checks the value against the kind before anything is saved.
 */
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  MoneyInput,
  NumberInput,
  Select,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { told } from '../../records/changes'
import { useSaveEntry } from '../entries/useEntryChanges'
import { type Discount, DISCOUNT_SCHEMA, type DiscountType, isPossibleDiscount } from './discounts'
import { discountEntries } from './useDiscounts'
import { useDiscountTypes } from './useDiscountTypes'

interface DiscountDialogProps {
  branchId: string
  /**
   * null keeps the dialog closed, 'new' opens a blank form, and a row opens that discount for
   * editing.
   */
  edited: Discount | 'new' | null
  /** where a new one stands */
  place: number
  onClose: () => void
}

export function DiscountDialog({ edited, ...rest }: DiscountDialogProps) {
  const { t } = useLanguage()
  // a dialog that closes still shows what it was about
  const [last, setLast] = useState(edited)
  // Setting state during render makes React render again at once, before the old content is shown.
  // The comparison ends this after one round, and null is passed over: when `edited` goes from a
  // row to null, `last` keeps the row and the title does not flip to that of a new discount.
  if (edited && edited !== last) setLast(edited)
  const discount = last === 'new' ? null : last
  return (
    <Dialog open={edited !== null} onOpenChange={(open) => !open && rest.onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t(discount ? 'pos.editDiscount' : 'pos.addDiscount')}</DialogTitle>
        </DialogHeader>
        <DiscountForm discount={discount} {...rest} />
      </DialogContent>
    </Dialog>
  )
}

/**
 * `value` starts as null rather than 0, so the submit button stays disabled until a number is
 * entered. The cast widens the type, as the form must also be able to hold the other two kinds.
 */
const unset = {
  name: '',
  discount_type: 'percentage' as DiscountType,
  value: null,
  is_active: true,
  note_enabled: false,
  note_required: false,
}

function DiscountForm({
  discount,
  branchId,
  place,
  onClose,
}: Omit<DiscountDialogProps, 'edited'> & { discount: Discount | null }) {
  const { t } = useLanguage()
  const types = useDiscountTypes()
  // A stored discount supplies the form's `values` and a way to fetch its newest row; a new one
  // has no row yet and gets starting values only.
  const form = useForm(
    DISCOUNT_SCHEMA,
    discount ? { values: discount, newest: () => newestRow('pos_discounts', discount.id) } : { defaultValues: unset },
  )
  // Watching renders the form again when one of these four fields changes. The names on the left
  // have to follow the order of the list.
  const [name, type, value, hasNote] = useWatch({
    control: form.control,
    name: ['name', 'discount_type', 'value', 'note_enabled'],
  })
  // `done` is given what was sent to be saved. Only a change carries an id, and that picks the
  // wording.
  const save = useSaveEntry(discountEntries, {
    done: ({ id }) => t(id ? 'pos.discountUpdated' : 'pos.discountAdded'),
  })

  // Choosing another kind swaps the label and the input but does not touch the value, which is
  // judged against the new kind on submit. The submit button compares the value with null instead
  // of testing for truth, because 0 is a valid final price.
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) => {
        // This rule spans two fields, and the schema looks at each one alone. A percentage of 150
        // or a fixed 0 stops here with a message under `value`, while a fixed 150 and a final
        // price of 0 go on to be saved.
        if (!isPossibleDiscount(entries)) return { value: t('pos.missingData') }
        // A change sends only the altered fields, whereas a new discount also needs its branch and
        // its place. A rejected save goes to `told` and does not reach `onClose`.
        return save
          .mutateAsync(
            discount ? { ...changes, id: discount.id } : { ...entries, branch_id: branchId, display_order: place },
          )
          .then(onClose, told)
      }}
    >
      <FormField form={form} name="name" label={t('pos.discountName')}>
        {(field) => <TextInput {...field} placeholder={t('pos.discountNamePlaceholder')} />}
      </FormField>
      <FormField form={form} name="discount_type" label={t('pos.discountType')}>
        {(field) => (
          <Select
            {...field}
            options={(['percentage', 'fixed', 'final_price'] as const).map((one) => ({
              value: one,
              label: types[one],
            }))}
          />
        )}
      </FormField>
      {type === 'final_price' && <Alert role="note">{t('posConfig.discounts.finalNote')}</Alert>}
      <FormField
        form={form}
        name="value"
        label={
          type === 'final_price'
            ? t('posConfig.discounts.finalPrice')
            : `${t('pos.discountValue')} (${type === 'percentage' ? '%' : 'PLN'})`
        }
      >
        {(field) =>
          type === 'percentage' ? (
            <NumberInput {...field} decimals={2} placeholder={t('pos.discountValuePlaceholder')} />
          ) : (
            <MoneyInput
              {...field}
              unit={null}
              placeholder={type === 'fixed' ? t('pos.discountValuePlaceholder') : 'np. 0.01'}
            />
          )
        }
      </FormField>
      <FormField form={form} name="is_active">
        {(field) => <Switch {...field} label={t('pos.discountActive')} />}
      </FormField>
      <FormField form={form} name="note_enabled">
        {(field) => (
          <Switch
            {...field}
            onValueChange={(on) => {
              // This handler replaces the one spread from `field`, so it has to pass the new state
              // on itself. Turning the note off also clears `note_required`, whose switch then
              // disappears; otherwise a hidden true would be saved with the discount.
              field.onValueChange(on)
              if (!on) form.setValue('note_required', false)
            }}
            label={t('posConfig.discounts.noteField')}
          />
        )}
      </FormField>
      {hasNote && (
        <FormField form={form} name="note_required">
          {(field) => <Switch {...field} label={t('posConfig.discounts.noteRequired')} />}
        </FormField>
      )}
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton disabled={!name?.trim() || (value ?? null) === null}>
          {t(discount ? 'common.save' : 'pos.addDiscount')}
        </SubmitButton>
      </DialogFooter>
    </Form>
  )
}
