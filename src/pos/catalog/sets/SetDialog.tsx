/*
 * Adds a set menu or changes an existing one through a dialog with a form. `SetDialog` decides
 * between the two and sets the title, while `SetForm` holds the entries. A row passes through
 * `entriesOf` on its way into the form, and the schema turns the entries back into what is stored,
 * for instance an empty category into null. Submitting calls `addSet` or `changeSet`, and
 * `onSaved` receives the id only once that has succeeded.
 */
import { useState } from 'react'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { newestRow } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  MoneyInput,
  Select,
  SubmitButton,
  Switch,
  Textarea,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import { type CategoryEntry, categoryTree } from '../records/categories'
import { told } from '../records/changes'
import { useLinkedPrices } from '../records/linkedPrices'
import type { VatRate } from '../records/records'
import { POS_VAT_RATE_OPTIONS } from '../records/values'
import { categoryName } from './categoryName'
import type { ProductSet, SetChanges } from './useSets'

/**
 * A cleared money field yields null, which is accepted and stored as 0 instead of being reported
 * as an error.
 */
const price = () =>
  z
    .number()
    .nullable()
    .transform((value) => value ?? 0)

/**
 * Text fields use an empty string for "nothing", and the transforms turn it into null for the
 * description and the category. `z.custom` without a check accepts whatever it gets, so the VAT
 * rate is limited by the options of its select and not by the schema.
 */
const schema = z.object({
  name: z.string().min(1, { error: () => translate('posConfig.sets.nameMissing') }),
  description: z
    .string()
    .nullable()
    .transform((text) => text || null),
  category_id: z
    .string()
    .nullable()
    .transform((id) => id || null),
  sell_price_net: price(),
  vat_rate: z.custom<VatRate>(),
  sell_price_gross: price(),
  is_active: z.boolean(),
})

/**
 * Start values of a new set: active, without a category and priced at 0. The name is empty, so the
 * schema refuses the form until one is typed.
 */
const empty = {
  name: '',
  description: '',
  category_id: '',
  sell_price_net: 0,
  vat_rate: 23 as VatRate,
  sell_price_gross: 0,
  is_active: true,
}

/**
 * Picks just the fields of the form, so that ids and other columns of the row don't get into the
 * entries. A category of null becomes an empty string, the value of the "no category" option.
 */
const entriesOf = ({ name, description, category_id, ...set }: Row<'pos_product_sets'>) => ({
  name,
  description,
  category_id: category_id ?? '',
  sell_price_net: set.sell_price_net,
  vat_rate: set.vat_rate,
  sell_price_gross: set.sell_price_gross,
  is_active: set.is_active,
})

interface FormProps {
  /**
   * Null means that a new set is being added.
   */
  set: ProductSet | null
  /**
   * The options follow the tree, indented by depth: at depth 2 a name is preceded by one `│ ` and
   * then `├─ `, at depth 0 by nothing. The chosen label can rely on `categoryName` finding the
   * category, as both work on this same list.
   */
  categories: readonly CategoryEntry[]
  changes: Pick<SetChanges, 'addSet' | 'changeSet'>
  /**
   * Receives the id of the saved set, also for a new one, so that the owner can select it.
   */
  onSaved: (id: string) => void
  onClose: () => void
}

/**
 * Whether the dialog is open follows `edited`, while the title and the form follow `last`. The
 * dialog doesn't close itself: it calls `onClose`, and the owner has to set `edited` to null.
 */
export function SetDialog({ edited, ...rest }: Omit<FormProps, 'set'> & { edited: ProductSet | 'new' | null }) {
  const { t } = useLanguage()
  const last = useLast(edited)
  const set = last === 'new' ? null : last
  return (
    <Dialog open={edited !== null} onOpenChange={(open) => !open && rest.onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{set ? t('posConfig.sets.edit') : t('posConfig.sets.new')}</DialogTitle>
        </DialogHeader>
        <SetForm set={set} {...rest} />
      </DialogContent>
    </Dialog>
  )
}

function SetForm({ set, categories, changes: { addSet, changeSet }, onSaved, onClose }: FormProps) {
  const { t } = useLanguage()
  // Made once per mounted form and not per submit. If adding fails, the form stays open and the
  // next attempt sends the same id again.
  const [newId] = useState(() => crypto.randomUUID())
  // An existing set comes with `newest`, which fetches the row again. Both versions go through
  // `entriesOf`, so they have the same shape and can be compared field by field.
  const form = useForm(
    schema,
    set
      ? { values: entriesOf(set), newest: async () => entriesOf(await newestRow('pos_product_sets', set.id)) }
      : { defaultValues: empty },
  )
  // The net, VAT and gross inputs take their props from here and not directly from their fields,
  // since the three amounts depend on each other. On submit a changed set sends `changes` and its
  // id, a new one all entries. `told` is the second argument of `then`, so it handles a failed
  // save but not an error thrown in `onSaved`.
  const prices = useLinkedPrices(form)
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) =>
        (set ? changeSet.mutateAsync({ ...changes, id: set.id }) : addSet.mutateAsync({ ...entries, id: newId })).then(
          () => onSaved(set?.id ?? newId),
          told,
        )
      }
    >
      <FormField form={form} name="name" label={t('posConfig.sets.name')}>
        {(field) => <TextInput {...field} placeholder={t('posConfig.sets.example')} />}
      </FormField>
      <FormField form={form} name="description" label={t('common.description')}>
        {(field) => <Textarea {...field} rows={2} placeholder={t('posConfig.sets.aboutExample')} />}
      </FormField>
      <FormField form={form} name="category_id" label={t('posConfig.sets.category')}>
        {(field) => (
          <Select
            {...field}
            placeholder={t('posConfig.sets.chooseCategory')}
            options={[
              { value: '', label: t('posConfig.sets.noCategory') },
              ...categoryTree(categories).map(({ category: { id, name, color }, depth, hasChildren }) => ({
                value: id,
                label: depth ? `${'│ '.repeat(depth - 1)}├─ ${name}` : name,
                chosenLabel: categoryName(categories, id, ' → ')!,
                colour: color,
                heavy: hasChildren,
              })),
            ]}
          />
        )}
      </FormField>
      <section className="grid gap-2">
        <div>
          <h3>{t('posConfig.sets.price')}</h3>
          <p className="text-sm text-soft">{t('posConfig.sets.priceNote')}</p>
        </div>
        <div className="grid grid-cols-3 gap-3">
          <FormField form={form} name="sell_price_net" label={t('posConfig.sets.net')}>
            {(field) => <MoneyInput {...prices.net(field)} />}
          </FormField>
          <FormField form={form} name="vat_rate" label="VAT %">
            {(field) => <Select {...prices.rate(field)} options={POS_VAT_RATE_OPTIONS} />}
          </FormField>
          <FormField form={form} name="sell_price_gross" label={t('posConfig.sets.gross')}>
            {(field) => <MoneyInput {...prices.gross(field)} />}
          </FormField>
        </div>
      </section>
      <FormField form={form} name="is_active" help={t('posConfig.sets.activeNote')}>
        {(field) => <Switch {...field} label={t('common.active')} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>{set ? t('common.save') : t('common.add')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
