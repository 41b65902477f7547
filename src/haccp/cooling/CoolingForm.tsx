/*
 * Lets the user start a cooling, end a running one or correct one, all through a single save. For
 * a running record the current time is proposed as its end. On saving, recordOf builds the record
 * from the entered values and, for an existing one, also from the earlier values; the difference
 * decides what is written and whether an alert goes along. A final temperature without an end time
 * brings up a hint at the end time field.
 */
import { useEffect, useRef, useState } from 'react'
import { formatClock } from '@/core/dates'
import { inPolish, useLanguage } from '@/core/texts'
import {
  changesOf,
  Field,
  FieldRow,
  FormField,
  More,
  NumberInput,
  Select,
  Textarea,
  TextInput,
  TimeInput,
} from '@/core/ui'
import { InventoryProductCombobox } from '../pickers/InventoryProductCombobox'
import { choicesOf } from '../registers/choices'
import { Lines } from '../registers/Lines'
import { TemperatureInput } from '../registers/TemperatureInput'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import {
  coolingMethods,
  coolingSchema,
  emptyCooling,
  enteredFrom,
  isNewTrouble,
  isOver,
  newReading,
  recordOf,
} from './coolingForm'
import { coolingKey, type CoolingRecord } from './useCoolingRecords'

/** Enters a cooling that begins or is over, completes or corrects one. */
export function CoolingForm({
  branchId,
  record,
  onDone,
}: {
  branchId: string
  /**
   * Null stands for a new entry. A record that is not over gets an end time proposed, and one that
   * is over opens with the additional fields unfolded.
   */
  record: CoolingRecord | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  const { id, form } = useRecordForm('haccp_cooling_records', record, coolingSchema, emptyCooling, enteredFrom)
  const { add, change } = useRegisterWrites('haccp_cooling_records', coolingKey)
  // whoever ends a cooling does so now
  const [now] = useState(() => (record && !isOver(record) ? formatClock(Date.now()) : null))
  // The proposed end goes in after the form has been filled from the record, whose own end time is
  // still empty. Because now is fixed at the first render, later renders do not overwrite a time
  // the user has typed since.
  useEffect(() => {
    if (now) form.setValue('end_time', now)
  }, [form, now])
  // the answer to a first try may get lost: the record then tells no news any more, yet nobody has heard
  const isUntold = useRef(false)
  // Builds the alert from the finished record rather than the raw entries, since the minutes exist
  // only there. The texts come from inPolish and not from t, so they do not depend on the language
  // of whoever saves. A missing value reads N/A, while a final temperature of 0 is kept, because
  // ?? replaces only null and undefined.
  const alertOf = ({ product_name, time_to_cool_minutes, final_temperature }: ReturnType<typeof recordOf>) => ({
    branch_id: branchId,
    severity: 'critical' as const,
    title: `${inPolish('haccp.coolingProblem')}: ${product_name}`,
    message: `${inPolish('haccp.coolingNotMeetingRequirements')} ${inPolish('haccp.time')}: ${time_to_cool_minutes ?? 'N/A'} min, ${inPolish('haccp.finalTemp')}: ${final_temperature ?? 'N/A'}°C`,
  })

  return (
    <RecordForm
      form={form}
      save={async (entered, _, before) => {
        // without a temperature it goes on: only something else was corrected
        const goesOn = now !== null && entered.end_time === now && entered.final_temperature === null
        // The proposed end is taken out again when the cooling goes on. Opened at 14:20 just to
        // add a note, the form holds 14:20 as the end and no temperature, and without this step
        // saving would end the cooling. Typing a temperature or another end time lets the end
        // stand. The record goes along so that its day is kept.
        const is = recordOf(goesOn ? { ...entered, end_time: null } : entered, record ?? undefined)
        // The earlier values take the same way through recordOf, so changesOf compares two records
        // of one shape and finds only real differences.
        const was = record ? recordOf(before, record) : undefined
        // Set by new trouble, and kept on a later try while the cooling is still not acceptable.
        // If the first save was stored but its answer was lost, the second try may find no
        // difference and isNewTrouble says false, yet the alert still goes out. Correcting the
        // entries until the cooling is acceptable clears it.
        isUntold.current = isNewTrouble(is, was) || (isUntold.current && !is.cooling_acceptable)
        const alert = isUntold.current && alertOf(is)
        // An existing record sends only the fields that differ, whereas a new one is added whole
        // under the id from useRecordForm. Both carry the alert, or false when there is nothing to
        // tell.
        return was
          ? change(id, changesOf(was, is), t('haccp.coolingEntrySaved'), alert)
          : add(id, branchId, is, t('haccp.coolingEntrySaved'), alert)
      }}
      onDone={onDone}
    >
      <FormField form={form} name="product_name" label={t('haccp.product')}>
        {(field) => <InventoryProductCombobox {...field} />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="initial_temperature" label={t('haccp.initialTempLabel')}>
          {(field) => <TemperatureInput {...field} />}
        </FormField>
        <FormField form={form} name="start_time" label={t('haccp.coolingStartTime')}>
          {(field) => <TimeInput {...field} />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="cooling_method" label={t('haccp.coolingMethod')}>
        {(field) => <Select {...field} options={choicesOf(coolingMethods, t)} />}
      </FormField>
      <fieldset className="grid min-w-0">
        <legend className="pb-2 font-bold">{t('haccp.coolingCompletion')}</legend>
        <FieldRow columns={2}>
          <FormField form={form} name="final_temperature" label={t('haccp.finalTemp')}>
            {(field) => <TemperatureInput {...field} />}
          </FormField>
          <FormField
            form={form}
            name="end_time"
            label={t('haccp.endTime')}
            help={form.watch('final_temperature') !== null && !form.watch('end_time') && t('haccp.coolingEndMissing')}
          >
            {(field) => <TimeInput {...field} />}
          </FormField>
        </FieldRow>
      </fieldset>
      <FormField form={form} name="corrective_action" label={t('haccp.correctiveAction')}>
        {(field) => <Textarea {...field} />}
      </FormField>
      <More title={t('haccp.more')} open={record !== null && isOver(record)}>
        <div className="k-form">
          <FieldRow columns={2}>
            <FormField form={form} name="target_temperature" label={t('haccp.targetTempCooling')}>
              {(field) => <TemperatureInput {...field} />}
            </FormField>
            <FormField form={form} name="max_cooling_time_minutes" label={t('haccp.maxTime')}>
              {(field) => <NumberInput {...field} unit="min" decimals={0} />}
            </FormField>
            <FormField form={form} name="product_batch" label={t('haccp.batchNumber')}>
              {(field) => <TextInput {...field} />}
            </FormField>
          </FieldRow>
          <Lines
            title={t('haccp.intermediateReadings')}
            addLabel={t('haccp.addReading')}
            lines={form.watch('intermediate_readings')}
            onChange={(readings) => form.setValue('intermediate_readings', readings, { shouldDirty: true })}
            newLine={newReading}
          >
            {({ time, temp }, changeReading) => (
              <div className="grid grid-cols-2 gap-3">
                <Field label={t('haccp.readingTime')}>
                  <TimeInput value={time} onValueChange={(time) => changeReading({ time })} />
                </Field>
                <Field label={t('haccp.readingTemp')}>
                  <TemperatureInput value={temp} onValueChange={(temp) => changeReading({ temp })} />
                </Field>
              </div>
            )}
          </Lines>
          <FormField form={form} name="notes" label={t('common.notes')}>
            {(field) => <Textarea {...field} />}
          </FormField>
        </div>
      </More>
    </RecordForm>
  )
}
