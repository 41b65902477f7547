/*
 * Enters or corrects a cooling device, with its allowed range and its sensor. `device` decides
 * between the two ways: null adds a row, anything else changes the one given. After a save the
 * form either reports that it is done or hands the new device back, so that the sensor's setup can
 * follow.
 */
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, FieldRow, Form, FormField, Select, SubmitButton, TextInput } from '@/core/ui'
import { choicesOf } from '../registers/choices'
import { useRecordForm } from '../registers/useRecordForm'
import { SensorFields } from '../sensors/SensorFields'
import { TemperatureInput } from '../registers/TemperatureInput'
import { deviceSchema, deviceTypes, type DeviceType, emptyDevice, enteredFrom } from './deviceForm'
import { type Device, useDeviceWrites } from './useDevices'

/** Enters a cooling device, or changes one. */
export function DeviceForm({
  branchId,
  device,
  onAdded,
  onDone,
}: {
  branchId: string
  device: Device | null
  /** A new one with a sensor stays open: how that is set up stands there. */
  onAdded: (device: Device) => void
  /**
   * Called after a change, and after adding a device without a sensor.
   */
  onDone: () => void
}) {
  const { t } = useLanguage()
  const { id, form } = useRecordForm('haccp_cooling_devices', device, deviceSchema, emptyDevice, enteredFrom)
  const { add, change } = useDeviceWrites(branchId)
  return (
    <Form
      form={form}
      onSubmit={async (entered, changes) => {
        // A change sends `changes`, a new device everything entered, under the id from
        // `useRecordForm`.
        const saved = device ? await change(id, changes) : await add(id, entered)
        // Both failures return before the callbacks below, so the drawer stays open with what was
        // entered. This one is keyed by the sensor's field, which is where the text belongs.
        if (saved === 'sensor taken') return { blebox_device_id: t('haccp.sensorTaken') }
        if (saved === 'failed') return false
        // A new device with a sensor is read back by its id, because `onAdded` needs the stored
        // row and not the entered values.
        if (device || !entered.blebox_device_id) onDone()
        else onAdded(await newestRow('haccp_cooling_devices', id))
      }}
      foot={
        <ActionBar>
          <SubmitButton>{t(device ? 'common.save' : 'haccp.addDeviceButton')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="name" label={t('haccp.deviceNameLabel')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="location" label={t('haccp.locationLabel')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="device_type" label={t('haccp.deviceType')}>
        {(field) => (
          <Select
            {...field}
            options={choicesOf(deviceTypes, t)}
            onValueChange={(type) => {
              // This handler replaces the one spread in from `field`, so the choice has to be
              // passed on by hand or the form would miss it.
              field.onValueChange(type)
              const { min_temp, max_temp } = deviceTypes[type as DeviceType]
              // Choosing a type overwrites both limits, also ones typed before; they can be
              // adjusted afterwards. `shouldDirty` marks them as changed although nobody typed
              // them.
              form.setValue('min_temp', min_temp, { shouldDirty: true })
              form.setValue('max_temp', max_temp, { shouldDirty: true })
            }}
          />
        )}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="min_temp" label={t('haccp.minTempLabel')}>
          {(field) => <TemperatureInput {...field} />}
        </FormField>
        <FormField form={form} name="max_temp" label={t('haccp.maxTempLabel')}>
          {(field) => <TemperatureInput {...field} />}
        </FormField>
      </FieldRow>
      <SensorFields form={form} device={device} />
    </Form>
  )
}
