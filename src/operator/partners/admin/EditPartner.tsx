/*
 * Lets an administrator change a partner's status, commission and notes in a drawer. The drawer is
 * open while a partner is passed in, and asks to be closed through `onClose` on dismissal, on
 * cancel and after a successful save. The inner form is tied to the schema and passes its partial
 * `changes` to `save`, which also starts the reread of the partner queries.
 */
import { z } from 'zod'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  FieldRow,
  Form,
  FormField,
  notify,
  NumberInput,
  optionalText,
  Select,
  SubmitButton,
  Textarea,
  useForm,
  useLast,
} from '@/core/ui'
import { type ManagedPartner, usePartnerChanges } from './usePartners'

/**
 * Feeds both the schema's enum and the options of the select, so a status added here is accepted
 * and offered at once; it then needs its text under `partnerProgram.status`.
 */
const statuses = ['pending', 'active', 'inactive', 'rejected'] as const

/**
 * Both bounds are inclusive: 0 and 100 percent pass, as do 1 and 120 months. Months must be whole,
 * percent need not be: 12.25 passes although the input steps by 0.5.
 */
const schema = z.object({
  status: z.enum(statuses),
  commission_percent: z.number().min(0).max(100),
  commission_months: z.number().int().min(1).max(120),
  notes: optionalText(),
})

/** The partner's state and terms, and what only administrators read about him. */
export function EditPartner({ partner, onClose }: { partner: ManagedPartner | null; onClose: () => void }) {
  const { t } = useLanguage()
  const shown = useLast(partner)
  return (
    <Drawer open={partner !== null} onOpenChange={(open) => !open && onClose()}>
      <DrawerContent
        title={t('partnerProgram.admin.edit')}
        description={shown && `${shown.contact_name} (${shown.email})`}
      >
        {shown && <Entries key={shown.id} partner={shown} onDone={onClose} />}
      </DrawerContent>
    </Drawer>
  )
}

function Entries({ partner, onDone }: { partner: ManagedPartner; onDone: () => void }) {
  const { t } = useLanguage()
  const { save } = usePartnerChanges()
  // The cast satisfies the type alone. At run time the status goes in as it came, so `statuses`
  // has to cover what the server sends.
  const form = useForm(schema, { values: { ...partner, status: partner.status as (typeof statuses)[number] } })
  // Sends `changes` rather than the full output, so `save` sees undefined for a field that is
  // absent there. On failure an object is returned and the drawer stays open, since `onDone` is
  // reached only after the save has resolved.
  const submit = async (_: z.output<typeof schema>, changes: Partial<z.output<typeof schema>>) => {
    try {
      await save(partner.id, changes)
    } catch (error) {
      console.error('Error updating partner:', error)
      return { form: `${t('partnerProgram.admin.saveFailed')}: ${failureText(error)}` }
    }
    notify.success(t('partnerProgram.admin.saved'))
    onDone()
  }
  return (
    <Form
      form={form}
      onSubmit={submit}
      foot={
        <ActionBar>
          <Button onClick={onDone}>{t('common.cancel')}</Button>
          <SubmitButton>{t('common.save')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="status" label={t('partnerProgram.admin.state')}>
        {(field) => (
          <Select
            {...field}
            options={statuses.map((value) => ({ value, label: t(`partnerProgram.status.${value}`) }))}
          />
        )}
      </FormField>
      <FieldRow>
        <FormField form={form} name="commission_percent" label={t('partnerProgram.admin.percent')}>
          {(field) => <NumberInput {...field} min={0} max={100} step={0.5} />}
        </FormField>
        <FormField form={form} name="commission_months" label={t('partnerProgram.admin.months')}>
          {(field) => <NumberInput {...field} min={1} max={120} />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="notes" label={t('partnerProgram.admin.notes')}>
        {(field) => <Textarea {...field} placeholder={t('partnerProgram.admin.notesHint')} />}
      </FormField>
    </Form>
  )
}
