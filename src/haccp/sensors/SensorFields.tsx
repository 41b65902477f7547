/*
 * Draws the part of the device form that links a thermometer to a device. The two fields write
 * into the form of the caller, which also owns saving. Below them, a saved device gets the setup
 * steps with its address, while a new one gets only a hint to save first.
 */
import type { UseFormReturn } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Alert, FormField, More, Select, TextInput } from '@/core/ui'
import { type EnteredDevice, readingIntervals } from '../temperature/deviceForm'
import type { Device } from '../temperature/useDevices'
import { SensorSetup } from './SensorSetup'

/** The wireless thermometer of a device, and how it is set up. */
export function SensorFields({
  form,
  device,
}: {
  form: UseFormReturn<EnteredDevice, unknown, EnteredDevice>
  /**
   * Null while the device is being added; the address is built from the saved identifier, not from
   * what is being typed.
   */
  device: Device | null
}) {
  const { t, count } = useLanguage()
  // Watching redraws the component on each keystroke, so the hint appears as soon as a new device
  // has an identifier typed in.
  const typed = form.watch('blebox_device_id')
  return (
    <More
      title={t('haccp.bleboxIntegration')}
      note={device?.blebox_device_id ?? t('haccp.noSensor')}
      open={Boolean(device?.blebox_device_id)}
    >
      <div className="k-form">
        <p className="k-soft">{t('haccp.bleboxDesc')}</p>
        <FormField
          form={form}
          name="blebox_device_id"
          label={t('haccp.bleboxDeviceId')}
          help={t('haccp.bleboxDeviceIdHelp')}
        >
          {(field) => <TextInput {...field} placeholder="np. 4a1f9c07d2b8" autoCapitalize="none" spellCheck={false} />}
        </FormField>
        <FormField
          form={form}
          name="reading_interval_minutes"
          label={t('haccp.readingFrequency')}
          help={t('haccp.frequencyDesc')}
        >
          {(field) => (
            <Select
              {...field}
              options={readingIntervals.map((minutes) => ({
                value: minutes,
                label: count(minutes / 60, 'haccp.everyHours'),
              }))}
            />
          )}
        </FormField>
        {device ? (
          <SensorSetup identifier={device.blebox_device_id} />
        ) : (
          typed && <Alert variant="wait">{t('haccp.webhookSaveToGenerate')}</Alert>
        )}
      </div>
    </More>
  )
}
