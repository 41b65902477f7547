/*
 * Shows the form for one heat treatment and saves it either as a new record or as a correction.
 * The entries pass through recordOf, which adds the dated times and the verdict on the
 * temperature, before they reach add or change. A new treatment that stayed below its target also
 * hands add a critical alert; a correction hands over none. The rarely needed fields sit in a
 * section that starts open when a record is corrected.
 */
import { choicesOf } from '../registers/choices'
import { inPolish, useLanguage } from '@/core/texts'
import { changesOf, FieldRow, FormField, More, NumberInput, Select, Textarea, TextInput, TimeInput } from '@/core/ui'
import { InventoryProductCombobox } from '../pickers/InventoryProductCombobox'
import { TemperatureInput } from '../registers/TemperatureInput'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { emptyThermal, enteredFrom, isEnough, processTypes, recordOf, thermalSchema } from './thermalForm'
import { thermalKey, type ThermalRecord } from './useThermalRecords'

/** Enters a heat treatment, or corrects one. */
export function ThermalForm({
  branchId,
  record,
  onDone,
}: {
  branchId: string
  /**
   * Null means a new treatment. This choice decides between add and change, the label of the save
   * button and whether the further fields start open.
   */
  record: ThermalRecord | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // The id comes from the form hook and is used for both add and change, so the form itself never
  // makes one up.
  const { id, form } = useRecordForm('haccp_thermal_processing', record, thermalSchema, emptyThermal, enteredFrom)
  // For a correction, recordOf runs over the values before and after with the same stored record,
  // so that derived fields are compared too. Raising 72 to 76 against a target of 75 turns
  // temperature_acceptable from false to true, and that difference is there for changesOf to find.
  // The alert of a new entry takes its words from inPolish, while the labels and the success text
  // come from t.
  const { add, change } = useRegisterWrites('haccp_thermal_processing', thermalKey)
  // Watching both fields renders the form again while they are typed, which lets the field for the
  // corrective action come and go.
  const [achieved, target] = form.watch(['achieved_temperature', 'target_temperature'])
  // Both values must be there before they are compared, as an empty field is null. 72 against 75
  // asks for a corrective action, 75 against 75 does not. This only decides what is shown;
  // thermalSchema takes the corrective action as optional text.
  const isShort = achieved !== null && target !== null && achieved < target

  return (
    <RecordForm
      form={form}
      save={(entered, _, before) =>
        record
          ? change(id, changesOf(recordOf(before, record), recordOf(entered, record)), t('haccp.thermalEntrySaved'))
          : add(
              id,
              branchId,
              recordOf(entered),
              t('haccp.thermalEntrySaved'),
              !isEnough(entered) && {
                severity: 'critical',
                title: `${inPolish('haccp.insufficientProcessing')}: ${entered.product_name}`,
                message: `${inPolish('haccp.achievedTemp')} ${entered.achieved_temperature}°C ${inPolish('haccp.belowRequired')} ${entered.target_temperature}°C`,
              },
            )
      }
      saveLabel={t(record ? 'common.save' : 'haccp.saveEntry')}
      onDone={onDone}
    >
      <FormField form={form} name="product_name" label={t('haccp.productNameLabel')}>
        {(field) => <InventoryProductCombobox {...field} />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="achieved_temperature" label={t('haccp.achievedTempLabel')}>
          {(field) => <TemperatureInput {...field} />}
        </FormField>
        <FormField form={form} name="target_temperature" label={t('haccp.targetTempLabel')}>
          {(field) => <TemperatureInput {...field} />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="process_type" label={t('haccp.processTypeLabel')}>
        {(field) => <Select {...field} options={choicesOf(processTypes, t)} />}
      </FormField>
      {isShort && (
        <FormField
          form={form}
          name="corrective_action"
          label={<span className="text-red">{t('haccp.correctiveActionRequired')}</span>}
        >
          {(field) => <Textarea {...field} />}
        </FormField>
      )}
      <More title={t('haccp.more')} open={record !== null}>
        <div className="k-form">
          <FieldRow columns={2}>
            <FormField form={form} name="initial_temperature" label={t('haccp.initialTemp')}>
              {(field) => <TemperatureInput {...field} />}
            </FormField>
            <FormField form={form} name="core_temperature" label={t('haccp.coreTempLabel')}>
              {(field) => <TemperatureInput {...field} />}
            </FormField>
            <FormField form={form} name="start_time" label={t('haccp.startTime')}>
              {(field) => <TimeInput {...field} />}
            </FormField>
            <FormField form={form} name="end_time" label={t('haccp.endTime')}>
              {(field) => <TimeInput {...field} />}
            </FormField>
            <FormField form={form} name="processing_time_minutes" label={t('haccp.processingTime')}>
              {(field) => <NumberInput {...field} unit="min" decimals={0} />}
            </FormField>
            <FormField form={form} name="product_batch" label={t('haccp.batchNumber')}>
              {(field) => <TextInput {...field} />}
            </FormField>
            <FormField form={form} name="equipment_used" label={t('haccp.equipmentUsed')}>
              {(field) => <TextInput {...field} />}
            </FormField>
          </FieldRow>
          <FormField form={form} name="notes" label={t('common.notes')}>
            {(field) => <Textarea {...field} />}
          </FormField>
        </div>
      </More>
    </RecordForm>
  )
}
