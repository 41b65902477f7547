import { useQueryClient } from '@tanstack/react-query'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import { Form, FormField, notify, NumberInput, SubmitButton, Switch, useForm } from '@/core/ui'
import { failureOf } from '@/core/queries'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { readRotationConfig, type RotationConfig, saveRotationConfig } from './useRotation'

const rotationSchema = z.object({
  is_enabled: z.boolean(),
  deals_per_day: z.number().int().min(1).max(20),
  daily_limit_per_customer: z.number().int().min(1),
})

const usual = { is_enabled: false, deals_per_day: 2, daily_limit_per_customer: 1 }

export function RotationForm({ program, stored }: { program: LoyaltyProgram; stored: RotationConfig | null }) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  const form = useForm(rotationSchema, {
    values: stored ?? usual,
    newest: async () => (await readRotationConfig(program.id)) ?? usual,
  })
  const save = async (entries: z.output<typeof rotationSchema>) => {
    try {
      await saveRotationConfig({ ...entries, program_id: program.id, organization_id: program.organization_id })
    } catch (error) {
      return { form: failureOf(error) }
    }
    await Promise.all(
      ['loyalty-rotation-config', 'loyalty-rotation-preview'].map((name) =>
        cache.invalidateQueries({ queryKey: [name] }),
      ),
    )
    notify.success(t('loyalty.rotation.saved'))
  }
  return (
    <Form form={form} onSubmit={save}>
      <FormField form={form} name="is_enabled" help={t('loyalty.rotation.enableNote')}>
        {(field) => <Switch {...field} label={t('loyalty.rotation.enable')} />}
      </FormField>
      <FormField
        form={form}
        name="deals_per_day"
        label={t('loyalty.rotation.perDay')}
        help={t('loyalty.rotation.perDayNote')}
        short
      >
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <FormField
        form={form}
        name="daily_limit_per_customer"
        label={t('loyalty.rotation.limit')}
        help={t('loyalty.rotation.limitNote')}
        short
      >
        {(field) => <NumberInput {...field} decimals={0} />}
      </FormField>
      <div className="flex flex-wrap items-center gap-3">
        <SubmitButton>{t('loyalty.rotation.save')}</SubmitButton>
      </div>
    </Form>
  )
}
