/*
 * Draws the inputs of a reward, shared by the forms for adding and editing. Two things shape them:
 * the reward's type, watched live from the form, decides on the value field, and the programme's
 * type, fixed by the prop, decides which cost is asked for.
 */
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { FormField, MoneyInput, NumberInput, Select, Switch, Textarea, TextInput } from '@/core/ui'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { type RewardForm, rewardTypes } from './reward'

export function RewardFields({ form, program }: { form: RewardForm; program: LoyaltyProgram }) {
  const { t } = useLanguage()
  // Choosing 'custom' removes the value field, as such a reward has no amount to enter here. A
  // type not yet set still shows it, as an amount in zł.
  const type = useWatch({ control: form.control, name: 'reward_type' })
  // Keeps the label and the input in step: 'discount_percent' gives "(%)" with a whole-number
  // input, so 15 means 15%, while the other types with a value give "(zł)" with a money input.
  const isPercent = type === 'discount_percent'
  return (
    <>
      <FormField form={form} name="name" label={t('loyalty.rewards.name')}>
        {(field) => <TextInput {...field} placeholder={t('loyalty.rewards.nameSuch')} />}
      </FormField>
      <FormField form={form} name="description" label={t('loyalty.rewards.description')}>
        {(field) => <Textarea {...field} rows={2} placeholder={t('loyalty.rewards.descriptionSuch')} />}
      </FormField>
      <FormField form={form} name="reward_type" label={t('loyalty.rewards.type')}>
        {(field) => (
          <Select
            {...field}
            options={rewardTypes.map((value) => ({ value, label: t(`loyalty.rewards.types.${value}`) }))}
          />
        )}
      </FormField>
      {type !== 'custom' && (
        <FormField
          form={form}
          name="value"
          label={`${t('loyalty.rewards.value')} (${isPercent ? '%' : 'zł'})`}
          help={type === 'free_item' && t('loyalty.rewards.valueOfItem')}
          required
          short
        >
          {(field) => (isPercent ? <NumberInput {...field} decimals={0} unit="%" /> : <MoneyInput {...field} />)}
        </FormField>
      )}
      {program.type === 'points' ? (
        <FormField form={form} name="points_cost" label={t('loyalty.rewards.costPoints')} required short>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
      ) : (
        <FormField form={form} name="stamps_cost" label={t('loyalty.rewards.costCards')} short>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
      )}
      <FormField form={form} name="is_active">
        {(field) => <Switch {...field} label={t('loyalty.on')} />}
      </FormField>
    </>
  )
}
