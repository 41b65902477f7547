/*
 * Adds a coupon through a form in a drawer. The form checks the entries against couponSchema and
 * hands them to addCoupon under an id drawn when the form mounts. A failure comes back as a
 * message for the code's field or for the whole form, and the drawer stays open. After a success
 * the list is refreshed first, then the notice appears and the caller is told to close.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  DateInput,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  MoneyInput,
  notify,
  NumberInput,
  Select,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import { failureOf } from '@/core/queries'
import { type CouponEntries, couponSchema, generateCouponCode } from './coupon'
import { addCoupon } from './useLoyaltyCoupons'

interface Props {
  programId: string
  open: boolean
  onClose: () => void
}

/**
 * The caller owns the open state; a change asked for by the drawer itself ends in onClose, just as
 * the cancel button does.
 */
export function NewCoupon({ programId, open, onClose }: Props) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onClose}>
      <DrawerContent title={t('loyalty.coupons.new')}>
        <CouponForm programId={programId} onClose={onClose} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * A component of its own inside the drawer's content, so the id and the entries live as long as
 * that content is mounted.
 */
function CouponForm({ programId, onClose }: Omit<Props, 'open'>) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  // Stays the same over repeated tries, so if an answer got lost after the row was written, the
  // next try meets that row and not a second coupon.
  const [id] = useState(() => crypto.randomUUID())
  const form = useForm(couponSchema)
  // Decides which input the value gets. The number itself stays when the kind changes: 150 as an
  // amount is fine, but switched to percent it fails the schema's limit of 100.
  const isPercent = useWatch({ control: form.control, name: 'discount_type' }) === 'percent'
  // Returns errors keyed by field, or nothing when the coupon was saved.
  const save = async (entries: CouponEntries) => {
    try {
      await addCoupon(programId, id, entries)
    } catch (error) {
      const text = failureOf(error)
      // 23505 is PostgreSQL's code for a broken unique constraint, here taken to mean that the
      // code is already in use, so the message goes to that field. Other failures belong to no
      // field and go to the form.
      return (error as { code?: string }).code === '23505' ? { code: text } : { form: text }
    }
    // The key without a program matches the lists of all programs. Waiting for it means that the
    // new coupon can already be in the table when the drawer closes.
    await cache.invalidateQueries({ queryKey: ['loyalty-coupons'] })
    notify.success(t('loyalty.coupons.created'))
    onClose()
  }
  // Typed codes turn into capitals at once, so one sees what will be kept; the schema does it
  // again for values that come another way. A generated code is set with validation, which clears
  // an error left by an earlier one, and marks the field as changed. Cancel is a plain button and
  // leaves without saving.
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t('loyalty.coupons.create')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('loyalty.coupons.name')}>
        {(field) => <TextInput {...field} placeholder={t('loyalty.coupons.nameSuch')} />}
      </FormField>
      <FormField form={form} name="code" label={t('loyalty.coupons.couponCode')} help={t('loyalty.coupons.codeHelp')}>
        {(field) => (
          <span className="flex gap-2">
            <TextInput
              {...field}
              autoComplete="off"
              spellCheck={false}
              maxLength={8}
              placeholder="KOD123"
              className="font-semibold tracking-wider"
              onValueChange={(code) => field.onValueChange(code.toUpperCase())}
            />
            <Button
              onClick={() => form.setValue('code', generateCouponCode(), { shouldDirty: true, shouldValidate: true })}
            >
              {t('loyalty.coupons.generate')}
            </Button>
          </span>
        )}
      </FormField>
      <FormField form={form} name="discount_type" label={t('loyalty.coupons.kind')} short>
        {(field) => (
          <Select
            {...field}
            options={(['percent', 'fixed'] as const).map((value) => ({
              value,
              label: t(`loyalty.coupons.kinds.${value}`),
            }))}
          />
        )}
      </FormField>
      <FormField form={form} name="discount_value" label={t('loyalty.rewards.value')} short>
        {(field) => (isPercent ? <NumberInput {...field} decimals={0} unit="%" /> : <MoneyInput {...field} />)}
      </FormField>
      <FormField form={form} name="max_uses" label={t('loyalty.coupons.maxUses')} short>
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <FormField form={form} name="valid_until" label={t('loyalty.coupons.untilOptional')} short>
        {(field) => <DateInput {...field} ahead min={getPolishToday()} />}
      </FormField>
    </Form>
  )
}
