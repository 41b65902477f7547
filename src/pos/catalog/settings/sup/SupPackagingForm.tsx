/*
 * Edits one type of SUP packaging, or creates one if `type` is null. The schema checks and
 * normalises the input, the form shows the gross price while net price and VAT rate are typed, and
 * submitting works out the gross price again for storage. An existing row is sent as its changes
 * alone, a new one in full with its place in the list. The form closes after a successful save and
 * stays open after a failed one.
 */
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import {
  Button,
  DialogFooter,
  Field,
  Form,
  FormField,
  MoneyInput,
  optionalText,
  Select,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { told } from '../../records/changes'
import { formatFee, netToGross, POS_VAT_RATE_OPTIONS } from '../../records/values'
import { useSaveEntry } from '../entries/useEntryChanges'
import { supEntries, type SupPackagingType } from './supPackaging'

/**
 * Names are trimmed before the length check, so one made of spaces counts as missing. An emptied
 * price arrives as null and leaves as 0, while -1 is refused. The VAT rate must be one of the
 * listed options. Messages are functions, so they are translated when an error arises and not when
 * the module loads.
 */
const schema = z.object({
  name: z
    .string()
    .trim()
    .min(1, { error: () => translate('posConfig.page.nameMissing') }),
  code: optionalText(),
  sell_price_net: z
    .number()
    .min(0, { error: () => translate('posConfig.sup.priceBelowZero') })
    .nullable()
    .transform((net) => net ?? 0),
  vat_rate: z.literal(POS_VAT_RATE_OPTIONS.map(({ value }) => value)),
  description: optionalText(),
  is_active: z.boolean(),
})

/**
 * Start of a new type. `as const` keeps 23 a literal; as a plain number it would not fit the
 * schema's list of rates.
 */
const unset = { name: '', code: '', sell_price_net: 0.2, vat_rate: 23 as const, description: '', is_active: true }

export function SupPackagingForm({
  type,
  place,
  onClose,
}: {
  /** none for a new one */
  type: SupPackagingType | null
  /** where a new one stands */
  place: number
  /**
   * Called by the cancel button and after a successful save.
   */
  onClose: () => void
}) {
  const { t } = useLanguage()
  // An existing type brings its row as values and a way to fetch the newest state of that row; a
  // new one starts from `unset`.
  const form = useForm(
    schema,
    type ? { values: type, newest: () => newestRow('pos_sup_packaging_types', type.id) } : { defaultValues: unset },
  )
  // Watched so that the read-only gross field follows the typing. The net price can be null while
  // its field is empty, and the gross field then reckons with 0.
  const [net, rate] = useWatch({ control: form.control, name: ['sell_price_net', 'vat_rate'] })
  // 23505 is PostgreSQL's code for a broken unique constraint, told here as a name that already
  // exists.
  const save = useSaveEntry(supEntries, {
    done: ({ id }) => (id ? t('posConfig.sup.updated') : t('posConfig.sup.added')),
    refused: { '23505': t('posConfig.sup.exists') },
  })
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) => {
        const sell_price_gross = netToGross(entries.sell_price_net, entries.vat_rate)
        // The gross price is stored beside the net one, so it must go along whenever either of its
        // sources changes. If just the VAT rate was edited, `vat_rate`, `sell_price_gross` and the
        // id are sent; if just the name was, the prices stay out of the update. `in` tests for
        // presence, so a price changed to 0 counts as well.
        const price = 'sell_price_net' in changes || 'vat_rate' in changes ? { sell_price_gross } : {}
        return save
          .mutateAsync(
            type ? { ...changes, ...price, id: type.id } : { ...entries, sell_price_gross, sort_order: place },
          )
          .then(onClose, told)
      }}
    >
      <FormField form={form} name="name" label={t('posConfig.sup.name')}>
        {(field) => <TextInput {...field} placeholder={t('posConfig.sup.example')} />}
      </FormField>
      <FormField form={form} name="code" label={t('posConfig.deposits.code')}>
        {(field) => <TextInput {...field} placeholder={t('posConfig.page.example', { example: 'CUP_300' })} />}
      </FormField>
      <FormField form={form} name="sell_price_net" label={t('posConfig.sup.netPrice')} required short>
        {(field) => <MoneyInput {...field} negative unit={null} placeholder="0,20" />}
      </FormField>
      <FormField form={form} name="vat_rate" label="VAT" short>
        {(field) => <Select {...field} options={POS_VAT_RATE_OPTIONS} />}
      </FormField>
      <Field label={t('posConfig.page.gross')}>
        <TextInput readOnly value={formatFee(netToGross(net ?? 0, rate))} />
      </Field>
      <FormField form={form} name="description" label={t('posConfig.page.about')}>
        {(field) => <TextInput {...field} placeholder={t('posConfig.sup.aboutExample')} />}
      </FormField>
      <FormField form={form} name="is_active">
        {(field) => <Switch {...field} label={t('posConfig.page.active')} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>
          {save.isPending ? t('common.saving') : type ? t('posConfig.page.saveChanges') : t('posConfig.sup.add')}
        </SubmitButton>
      </DialogFooter>
    </Form>
  )
}
