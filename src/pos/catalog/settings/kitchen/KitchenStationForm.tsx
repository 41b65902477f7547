import { z } from 'zod'
import { Button, DialogFooter, Form, FormField, SubmitButton, Swatches, TextInput, useForm } from '@/core/ui'
import { useSaveEntry } from '../entries/useEntryChanges'
import { alreadyThere, KITCHEN_STATION_COLORS, type KitchenStation, stationEntries } from './kitchenStations'

const schema = z.object({ name: z.string().trim().min(1, 'Nazwa jest wymagana'), color: z.string() })

export function KitchenStationForm({
  branchId,
  station,
  place,
  onClose,
}: {
  branchId: string
  /** none for a new one */
  station: KitchenStation | null
  /** where a new one stands */
  place: number
  onClose: () => void
}) {
  const form = useForm(schema, { defaultValues: station ?? { name: '', color: '#6366f1' } })
  const save = useSaveEntry(stationEntries(branchId), {
    done: ({ id }) => (id ? 'Stanowisko zaktualizowane' : 'Stanowisko dodane'),
    refused: alreadyThere,
  })
  return (
    <Form
      form={form}
      onSubmit={async (entries) => {
        const entry = { ...entries, branch_id: branchId, display_order: station?.display_order ?? place }
        await save.mutateAsync(station ? { ...entry, id: station.id } : entry).then(onClose, () => undefined)
      }}
    >
      <FormField form={form} name="name" label="Nazwa stanowiska *">
        {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- the form was opened to type it */}
        {(field) => <TextInput {...field} autoFocus placeholder="np. Grill, Pizza, Bar" />}
      </FormField>
      <FormField form={form} name="color" label="Kolor">
        {(field) => <Swatches {...field} options={KITCHEN_STATION_COLORS} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>Anuluj</Button>
        <SubmitButton>{station ? 'Zapisz zmiany' : 'Dodaj'}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
