/*
 * Edits how the daily draw works for one programme. The form starts from the stored row or, before
 * the first save, from the usual values. What passes the schema is joined with the ids of the
 * programme and its organization and written as one row.
 */
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import { Form, FormField, NumberInput, SubmitButton, Switch, useForm } from '@/core/ui'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import { useSaving } from '../shared/useSaving'
import { readRotationConfig, type RotationConfig, saveRotationConfig } from './useRotation'

/**
 * Whole numbers only. The 20 is also written out in the help text loyalty.rotation.perDayNote, so
 * the two must change together. Zod drops keys that are not named here, so the ids in a stored row
 * do not come through the form; they are added again on saving.
 */
const rotationSchema = z.object({
  is_enabled: z.boolean(),
  deals_per_day: z.number().int().min(1).max(20),
  daily_limit_per_customer: z.number().int().min(1),
})

const usual = { is_enabled: false, deals_per_day: 2, daily_limit_per_customer: 1 }

export function RotationForm({ program, stored }: { program: LoyaltyProgram; stored: RotationConfig | null }) {
  const { t } = useLanguage()
  const form = useForm(rotationSchema, {
    values: stored ?? usual,
    // Falls back to the same values as above, since there may still be no row to read.
    newest: async () => (await readRotationConfig(program.id)) ?? usual,
  })
  // These are the first parts of the query keys in useRotation: the configuration itself, and the
  // draw that is shown for today.
  const save = useSaving('loyalty-rotation-config', 'loyalty-rotation-preview')
  return (
    <Form
      form={form}
      onSubmit={(entries) =>
        save(
          saveRotationConfig({ ...entries, program_id: program.id, organization_id: program.organization_id }),
          t('loyalty.rotation.saved'),
        )
      }
    >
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
