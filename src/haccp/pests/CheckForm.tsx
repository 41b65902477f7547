/*
 * Shows the form for one check of a pest station and saves it, either as a new record or as
 * changes to an existing one. The form state and the id come from useRecordForm, and RecordForm
 * calls save with the entries and with what has changed. A new check that found activity also
 * sends a warning along with the record.
 */
import { inPolish, useLanguage } from '@/core/texts'
import { Checkbox, FormField, RadioGroup, Textarea } from '@/core/ui'
import { choicesOf } from '../registers/choices'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import { checkFrom, checkSchema, conditions, newCheck } from './stationForms'
import { type Check, type Station, useCheckWrites } from './useStations'

/** Enters what somebody saw at a station, or corrects it. */
export function CheckForm({
  branchId,
  station,
  check,
  onDone,
}: {
  branchId: string
  station: Station
  /**
   * Null for a new check; otherwise the one that is corrected.
   */
  check: Check | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // The id is there before anything is saved, and the same one is used for adding and for
  // changing.
  const { id, form } = useRecordForm('haccp_ddd_station_checks', check, checkSchema, newCheck, checkFrom)
  const { add, change } = useCheckWrites()
  return (
    <RecordForm
      form={form}
      save={async function saveDddStationCheck(entered, changes) {
        // A correction sends only what changed, and neither moves the check to another station nor
        // raises an alert, even if activity is ticked only then. For a new check the last argument
        // is false when nothing was detected, and so carries no alert. Its title and message use
        // inPolish and not t, so they do not depend on the language of whoever enters the check;
        // without details, a general sentence stands in as the message.
        return check
          ? change(id, changes, t('common.saved'))
          : add(
              id,
              branchId,
              { ...entered, station_id: station.id },
              t('haccp.stationCheckSaved'),
              entered.activity_detected && {
                alert_type: 'ddd',
                severity: 'warning',
                title: `${inPolish('haccp.pestActivity')}: ${inPolish('haccp.station')} ${station.station_number}`,
                message: entered.activity_details ?? inPolish('haccp.activityDetectedAtStation'),
              },
            )
      }}
      saveLabel={t('haccp.saveCheck')}
      onDone={onDone}
    >
      <FormField form={form} name="station_condition" label={t('haccp.stationStatus')}>
        {(field) => <RadioGroup {...field} options={choicesOf(conditions, t)} />}
      </FormField>
      <div>
        <FormField form={form} name="activity_detected">
          {(field) => <Checkbox {...field} label={t('haccp.activityDetected')} />}
        </FormField>
        <FormField form={form} name="bait_replaced">
          {(field) => <Checkbox {...field} label={t('haccp.baitReplaced')} />}
        </FormField>
      </div>
      {form.watch('activity_detected') && (
        <FormField form={form} name="activity_details" label={t('haccp.activityDetails')}>
          {(field) => <Textarea {...field} rows={2} />}
        </FormField>
      )}
      <FormField form={form} name="notes" label={t('haccp.dddNotes')}>
        {(field) => <Textarea {...field} rows={2} />}
      </FormField>
    </RecordForm>
  )
}
