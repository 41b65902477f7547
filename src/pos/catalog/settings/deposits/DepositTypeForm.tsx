import { z } from 'zod'
import { newestRow } from '@/core/queries'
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

const schema = z.object({
  name: z.string().trim().min(1, 'Nazwa jest wymagana'),
  code: optionalText(),
  amount: z
    .number()
    .nullable()
    .transform((amount) => amount ?? 0)
    .refine((amount) => amount > 0, 'Kwota kaucji musi być większa od zera'),
  description: optionalText(),
  is_active: z.boolean(),
})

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
  const { id } = type
  const entries = { ...unset, ...type }
  const form = useForm(
    schema,
    id ? { values: entries, newest: () => newestRow('pos_deposit_types', id) } : { defaultValues: entries },
  )
  const save = useSaveEntry(depositEntries, {
    done: () => (id ? 'Typ kaucji zaktualizowany' : 'Typ kaucji dodany'),
    refused: { '23505': 'Błąd: Typ kaucji o tej nazwie już istnieje' },
  })
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) =>
        save.mutateAsync(id ? { ...changes, id } : { ...entries, sort_order: place }).then(onClose, told)
      }
    >
      <FormField form={form} name="name" label="Nazwa typu kaucji">
        {(field) => <TextInput {...field} placeholder="np. Butelka PET" />}
      </FormField>
      <FormField form={form} name="code" label="Kod (opcjonalnie)">
        {(field) => <TextInput {...field} placeholder="np. PET" />}
      </FormField>
      <FormField form={form} name="amount" label="Kwota kaucji (PLN)">
        {(field) => <MoneyInput {...field} negative unit={null} placeholder="0,50" />}
      </FormField>
      <FormField form={form} name="description" label="Opis (opcjonalnie)">
        {(field) => <TextInput {...field} placeholder="Dodatkowy opis typu kaucji" />}
      </FormField>
      <FormField form={form} name="is_active">
        {(field) => <Switch {...field} label="Aktywne" />}
      </FormField>
      <Alert role="note">
        Kaucja ustawowa nie podlega VAT i nie zwiększa obrotu. Drukowana w części niefiskalnej paragonu po pozycjach
        fiskalnych.
      </Alert>
      <DialogFooter>
        <Button onClick={onClose}>Anuluj</Button>
        <SubmitButton>{save.isPending ? 'Zapisywanie...' : id ? 'Zapisz zmiany' : 'Dodaj typ kaucji'}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
