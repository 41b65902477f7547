/*
 * Leads through two steps in one dialog: first the overdue deliveries, then the form that creates
 * the count. A single flag, isChecked, moves from the first to the second, and it is cleared on
 * closing. While overdue orders are unanswered the dialog refuses to close. The form turns its
 * scope into a list of categories or null, and hands the new id to the caller after closing.
 */
import { useState } from 'react'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import {
  Button,
  CheckboxGroup,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  optionalText,
  RadioGroup,
  SubmitButton,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import { useStockCategories } from '../../shared/useStockCategories'
import { UNKNOWN_COLOUR } from '../countItem'
import { OverdueDeliveries } from './OverdueDeliveries'
import { useCreateInventoryCount } from './useCreateInventoryCount'
import { useOverdueDeliveries } from './useOverdueDeliveries'

/**
 * The place is passed on whole to the form, so both components share these props.
 */
interface Props {
  branchId: string
  branchName: string
  onCreated: (id: string) => void
}

/** Starts a stocktaking, once nothing that lies on the shelf is still on its way in the books. */
export function NewInventoryCountDialog({
  open,
  onOpenChange,
  ...place
}: Props & { open: boolean; onOpenChange: (open: boolean) => void }) {
  // The open flag goes along because this component stays mounted while closed, and the orders are
  // to be asked for only when it is open.
  const orders = useOverdueDeliveries(place.branchId, open)
  const [isChecked, setChecked] = useState(false)
  // True once at least one order has been loaded and the first step is not done. While loading,
  // after a failure or with an empty list it is false, so the dialog can then be left.
  const isOwed = !isChecked && Boolean(orders.data?.length)
  // Each way of closing passes through here, also the one after a count was created; by then
  // isChecked is true, so nothing holds it back.
  const change = (isOpen: boolean) => {
    if (isOwed) return
    // Without this the next opening would begin with the form and skip the deliveries.
    setChecked(false)
    onOpenChange(isOpen)
  }
  return (
    <Dialog open={open} onOpenChange={change}>
      <DialogContent closeOnEscape={!isOwed} hideCloseButton={isOwed}>
        {isChecked ? (
          <Entries {...place} onClose={() => change(false)} />
        ) : (
          <OverdueDeliveries branchId={place.branchId} orders={orders} onDone={() => setChecked(true)} />
        )}
      </DialogContent>
    </Dialog>
  )
}

/**
 * An untouched form passes with the scope "all". The scope "categories" with nothing chosen fails,
 * and the failure is laid on the categories field, where it can be put right.
 */
const schema = z
  .object({
    name: optionalText(),
    notes: optionalText(),
    scope: z.enum(['all', 'categories']).default('all'),
    categories: z.array(z.string()).default([]),
  })
  .refine(({ scope, categories }) => scope === 'all' || categories.length > 0, { path: ['categories'] })

function Entries({ branchId, branchName, onCreated, onClose }: Props & { onClose: () => void }) {
  const { t } = useLanguage()
  const createInventoryCount = useCreateInventoryCount(branchId)
  // Empty until loaded, and for a branch without categories; the scope field is then hidden and
  // the default "all" stands.
  const { data: categories = [] } = useStockCategories(branchId)
  const form = useForm(schema, {})
  // Watched so that the list of categories appears as soon as the scope changes.
  const scope = form.watch('scope')

  const create = async ({ name, notes, scope: wanted, categories: chosen }: z.output<typeof schema>) => {
    // null stands for the whole branch. Categories that were chosen before somebody went back to
    // "all" are thus ignored.
    const { id, refused } = await createInventoryCount({ name, notes, categories: wanted === 'all' ? null : chosen })
    // No id means that nothing was started here: the reason goes back to the form, and the dialog
    // stays open with what was typed.
    if (!id) return refused
    // Closed before the caller is told, since the caller leaves for another page.
    onClose()
    onCreated(id)
  }
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('stocktaking.newInventoryCount')}</DialogTitle>
        <DialogDescription>
          {t('stocktaking.newInventoryCountDesc')} <b>{branchName}</b>
        </DialogDescription>
      </DialogHeader>
      <Form
        form={form}
        onSubmit={create}
        foot={
          <DialogFooter>
            <Button onClick={onClose}>{t('common.cancel')}</Button>
            <SubmitButton>{t('stocktaking.startCounting')}</SubmitButton>
          </DialogFooter>
        }
      >
        <FormField form={form} name="name" label={t('stocktaking.countName')}>
          {(field) => <TextInput {...field} placeholder={t('stocktaking.countNamePlaceholder')} />}
        </FormField>
        {categories.length > 0 && (
          <FormField form={form} name="scope" label={t('stocktaking.scope')}>
            {(field) => (
              <RadioGroup
                {...field}
                options={[
                  { value: 'all', label: t('stocktaking.countScopeAll') },
                  { value: 'categories', label: t('stocktaking.countScopeCategories') },
                ]}
              />
            )}
          </FormField>
        )}
        {scope === 'categories' && (
          <FormField form={form} name="categories" label={t('stocktaking.countScopeCategories')}>
            {(field) => (
              <CheckboxGroup
                {...field}
                options={categories.map(({ id, name, color }) => ({
                  value: id,
                  label: name,
                  colour: color || UNKNOWN_COLOUR,
                }))}
              />
            )}
          </FormField>
        )}
        <FormField form={form} name="notes" label={t('warehouse.notesMovement')}>
          {(field) => <Textarea {...field} rows={2} placeholder={t('stocktaking.countNotesPlaceholder')} />}
        </FormField>
      </Form>
    </>
  )
}
