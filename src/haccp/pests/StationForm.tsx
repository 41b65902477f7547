/*
 * Enters or changes the few fixed facts of a station: its number, type, place and installation
 * date. Whether a station was passed decides the starting values, the label of the button and the
 * kind of write; its status and last check are not among the fields.
 */
import { useLanguage } from '@/core/texts'
import { DateInput, FormField, Select, TextInput } from '@/core/ui'
import { choicesOf } from '../registers/choices'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import { newStation, stationFrom, stationSchema, stationTypes } from './stationForms'
import { type Station, useStationWrites } from './useStations'

/** Enters a monitoring station, or changes one. */
export function StationForm({
  branchId,
  station,
  onDone,
}: {
  branchId: string
  station: Station | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // newStation is called and not passed as a constant, because it fills in the current day.
  const { id, form } = useRecordForm('haccp_ddd_stations', station, stationSchema, newStation(), stationFrom)
  const { add, change } = useStationWrites()
  return (
    <RecordForm
      form={form}
      save={async function saveDddStation(entered, changes) {
        // A change sends just the differences that the form worked out, while a new station needs
        // all values and its branch. Nothing is added to the values here, so the form's own
        // differences suffice.
        return station ? change(id, changes, t('common.saved')) : add(id, branchId, entered, t('haccp.stationAdded'))
      }}
      saveLabel={t(station ? 'common.save' : 'haccp.addStation')}
      onDone={onDone}
    >
      <FormField form={form} name="station_number" label={t('haccp.stationNumber')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="station_type" label={t('haccp.stationType')}>
        {(field) => <Select {...field} options={choicesOf(stationTypes, t)} />}
      </FormField>
      <FormField form={form} name="location" label={t('haccp.stationLocation')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="installation_date" label={t('haccp.installationDate')}>
        {(field) => <DateInput {...field} />}
      </FormField>
    </RecordForm>
  )
}
