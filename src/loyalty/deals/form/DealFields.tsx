/*
 * Lays out the general fields of a deal, bound by name to the form that is passed in; it keeps no
 * state of its own and saves nothing. Only the deal type feeds back into the layout, where it
 * changes the label and the input of the value field. Amounts are typed in złoty, and each limit
 * of the validity is split into a day and a time, which dealForm joins again for storage.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import {
  Checkbox,
  DateInput,
  FormField,
  MoneyInput,
  NumberInput,
  Select,
  Switch,
  Textarea,
  TextInput,
  TimeInput,
} from '@/core/ui'
import { audiences, dealTypes } from '../deal'
import type { DealForm } from './dealForm'

/**
 * The choices of type and audience come from the same arrays that the schema checks against, and
 * their labels are looked up by text keys built from the values. A new entry in either array
 * therefore needs a text, and a new type needs a second one for the label of its value.
 */
export function DealFields({ form }: { form: DealForm }) {
  const { t } = useLanguage()
  // The fallback equals the schema's default and covers a form that holds no type yet. With
  // discount_percent, 20 in the value field means 20%; with the other types the same field is a
  // money input, and 20 means 20 zł.
  const type = useWatch({ control: form.control, name: 'deal_type' }) ?? 'discount_percent'
  // An empty end day leaves the deal without an end. An empty end time counts as 23:59, which is
  // why the placeholder shows it.
  return (
    <>
      <h2>{t('loyalty.deals.details')}</h2>
      <FormField form={form} name="title" label={t('loyalty.deals.title')}>
        {(field) => <TextInput {...field} placeholder={t('loyalty.deals.titleSuch')} />}
      </FormField>
      <FormField form={form} name="description" label={t('loyalty.deals.description')}>
        {(field) => <Textarea {...field} rows={3} placeholder={t('loyalty.deals.descriptionSuch')} />}
      </FormField>
      <FormField form={form} name="deal_type" label={t('loyalty.deals.type')} short>
        {(field) => (
          <Select
            {...field}
            options={dealTypes.map((value) => ({ value, label: t(`loyalty.deals.types.${value}`) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="value" label={t(`loyalty.deals.values.${type}`)} short>
        {(field) =>
          type === 'discount_percent' ? <NumberInput {...field} decimals={0} unit="%" /> : <MoneyInput {...field} />
        }
      </FormField>
      <FormField form={form} name="min_order_value" label={t('loyalty.deals.minOrder')} short>
        {(field) => <MoneyInput {...field} placeholder={t('loyalty.deals.noMinimum')} />}
      </FormField>
      <FormField form={form} name="max_redemptions_per_customer" label={t('loyalty.deals.maxUses')} short>
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <FormField form={form} name="target" label={t('loyalty.deals.targetGroup')} short>
        {(field) => (
          <Select
            {...field}
            options={audiences.map((value) => ({ value, label: t(`loyalty.deals.audienceNames.${value}`) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="display_order" label={t('loyalty.deals.order')} short>
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <FormField form={form} name="from_day" label={t('loyalty.deals.validFrom')} short>
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="from_time" label={t('loyalty.deals.time')} short>
        {(field) => <TimeInput {...field} />}
      </FormField>
      <FormField
        form={form}
        name="until_day"
        label={t('loyalty.deals.validUntil')}
        help={t('loyalty.deals.emptyIsEndless')}
        short
      >
        {(field) => <DateInput {...field} />}
      </FormField>
      <FormField form={form} name="until_time" label={t('loyalty.deals.time')} short>
        {(field) => <TimeInput {...field} placeholder="23:59" />}
      </FormField>
      <FormField form={form} name="is_app_exclusive" help={t('loyalty.deals.appExclusiveNote')}>
        {(field) => <Switch {...field} label={t('loyalty.deals.appExclusive')} />}
      </FormField>
      <FormField form={form} name="is_active" help={t('loyalty.deals.activeNote')}>
        {(field) => <Switch {...field} label={t('loyalty.on')} />}
      </FormField>
      <FormField form={form} name="is_rotation_pool" help={t('loyalty.deals.toPoolNote')}>
        {(field) => <Checkbox {...field} label={t('loyalty.deals.toPool')} />}
      </FormField>
    </>
  )
}
