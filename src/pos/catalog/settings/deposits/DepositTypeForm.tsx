/*
 * Shows the form in which a deposit type is added or changed; the presence of an id in `type`
 * decides which of the two happens. What is known of the type is laid over blank defaults, checked
 * by the schema and handed to a single save mutation. The form closes itself through `onClose`
 * only after the save has succeeded, so a refused save leaves the entries on screen.
 */
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import {
  Alert,
  Button,
  DialogFooter,
  Form,
  FormField,
  MoneyInput,
  optionalText,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { told } from '../../records/changes'
import { useSaveEntry } from '../entries/useEntryChanges'
import { depositEntries, type DepositType } from './deposits'

/**
 * The name is trimmed before its length is checked, so a name of spaces counts as missing. An
 * emptied amount arrives as null, becomes 0 and then fails the check for more than zero, so null,
 * 0 and -1 all get the same message. The messages are functions because the schema is built once
 * at load, while the language is looked up when a check fails.
 */
const schema = z.object({
  name: z
    .string()
    .trim()
    .min(1, { error: () => translate('posConfig.page.nameMissing') }),
  code: optionalText(),
  amount: z
    .number()
    .nullable()
    .transform((amount) => amount ?? 0)
    .refine((amount) => amount > 0, { error: () => translate('posConfig.deposits.amountMissing') }),
  description: optionalText(),
  is_active: z.boolean(),
})

/**
 * Fills whatever `type` leaves out: `{}` opens as an active type of 0.5, while a preset replaces
 * the fields it brings along.
 */
const unset = { name: '', code: '', amount: 0.5, description: '', is_active: true }

export function DepositTypeForm({
  type,
  place,
  onClose,
}: {
  /** a stored type, or what a new one begins with */
  type: Partial<DepositType>
  /** where a new one stands */
  place: number
  onClose: () => void
}) {
  const { t } = useLanguage()
  const { id } = type
  const entries = { ...unset, ...type }
  // Only a stored type has a row that can be fetched anew, so `newest` is given with `values`; a
  // new one gets mere starting values.
  const form = useForm(
    schema,
    id ? { values: entries, newest: () => newestRow('pos_deposit_types', id) } : { defaultValues: entries },
  )
  // 23505 is PostgreSQL's code for a broken unique constraint, told here as a name that is already
  // taken.
  const save = useSaveEntry(depositEntries, {
    done: () => (id ? t('posConfig.deposits.updated') : t('posConfig.deposits.added')),
    refused: { '23505': t('posConfig.deposits.exists') },
  })
  // A stored type sends just its changed fields and the id, while a new one sends every entry and
  // its `sort_order`; editing therefore never moves a type in the list.
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) =>
        save.mutateAsync(id ? { ...changes, id } : { ...entries, sort_order: place }).then(onClose, told)
      }
    >
      <FormField form={form} name="name" label={t('posConfig.deposits.name')}>
        {(field) => <TextInput {...field} placeholder={t('posConfig.deposits.example')} />}
      </FormField>
      <FormField form={form} name="code" label={t('posConfig.deposits.code')}>
        {(field) => <TextInput {...field} placeholder={t('posConfig.page.example', { example: 'PET' })} />}
      </FormField>
      <FormField form={form} name="amount" label={t('posConfig.deposits.amount')}>
        {(field) => <MoneyInput {...field} negative unit={null} placeholder="0,50" />}
      </FormField>
      <FormField form={form} name="description" label={t('posConfig.page.about')}>
        {(field) => <TextInput {...field} placeholder={t('posConfig.deposits.aboutExample')} />}
      </FormField>
      <FormField form={form} name="is_active">
        {(field) => <Switch {...field} label={t('posConfig.page.active')} />}
      </FormField>
      <Alert role="note">{t('posConfig.deposits.vatNote')}</Alert>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>
          {save.isPending ? t('common.saving') : id ? t('posConfig.page.saveChanges') : t('posConfig.deposits.add')}
        </SubmitButton>
      </DialogFooter>
    </Form>
  )
}
