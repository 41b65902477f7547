/*
 * Adds a kitchen station or edits an existing one, depending on whether `station` is null. That
 * one choice sets the starting values, the columns sent and the words on the button. Saving goes
 * through `useSaveEntry`, which reports the outcome and has the station list read again.
 */
import { z } from 'zod'
import { newestRow } from '@/core/queries'
import { translate, useLanguage } from '@/core/texts'
import { Button, DialogFooter, Form, FormField, SubmitButton, Swatches, TextInput, useForm } from '@/core/ui'
import { told } from '../../records/changes'
import { useSaveEntry } from '../entries/useEntryChanges'
import { alreadyThere, KITCHEN_STATION_COLORS, type KitchenStation, stationEntries } from './kitchenStations'

/**
 * Trimming comes before the length check, so a name of spaces alone is refused. The message is a
 * function, so it is translated when it is needed and not when the module loads.
 */
const schema = z.object({
  name: z
    .string()
    .trim()
    .min(1, { error: () => translate('posConfig.page.nameMissing') }),
  color: z.string(),
})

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
  const { t } = useLanguage()
  // An existing station also gives the form a way to read its row anew.
  const form = useForm(
    schema,
    station
      ? { values: station, newest: () => newestRow('kitchen_stations', station.id) }
      : { defaultValues: { name: '', color: '#6366f1' } },
  )
  // Only an edit carries an id, which tells the two messages apart.
  const save = useSaveEntry(stationEntries(branchId), {
    done: ({ id }) => (id ? t('posConfig.kitchen.updated') : t('posConfig.kitchen.added')),
    refused: alreadyThere(),
  })
  // An edit sends just the changed columns with the id, so the others are not overwritten by this
  // form. A new station sends everything, plus its branch and place. The form closes only on
  // success, so after a failure the typed name is still there to correct.
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) =>
        save
          .mutateAsync(
            station ? { ...changes, id: station.id } : { ...entries, branch_id: branchId, display_order: place },
          )
          .then(onClose, told)
      }
    >
      <FormField form={form} name="name" label={t('posConfig.kitchen.name')}>
        {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- the form was opened to type it */}
        {(field) => <TextInput {...field} autoFocus placeholder={t('posConfig.kitchen.example')} />}
      </FormField>
      <FormField form={form} name="color" label={t('common.color')}>
        {(field) => (
          <Swatches
            {...field}
            options={KITCHEN_STATION_COLORS.map(({ value, name }) => ({
              value,
              label: t(`posConfig.colours.${name}`),
            }))}
          />
        )}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>{station ? t('posConfig.page.saveChanges') : t('common.add')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
