/*
 * Holds the rules and starting values of the form for a cooling device. The drafts, empty or taken
 * from a stored device, have the shape deviceSchema reads, and its output is what was entered. The
 * range that comes with a type is only a proposal, since the schema does not compare the two.
 */
import { z } from 'zod'
import { translate } from '@/core/texts'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import type { Device } from './useDevices'

/** What each type of device has to keep. */
export const deviceTypes = {
  fridge: { label: 'haccp.fridge', min_temp: 2, max_temp: 6 },
  freezer: { label: 'haccp.freezer', min_temp: -25, max_temp: -18 },
  cold_room: { label: 'haccp.coldRoom', min_temp: 0, max_temp: 4 },
  display_case: { label: 'haccp.displayCase', min_temp: 2, max_temp: 8 },
  other: { label: 'haccp.other', min_temp: 0, max_temp: 10 },
} as const
export type DeviceType = keyof typeof deviceTypes

export const readingIntervals = [60, 120, 240, 480, 720, 1440] as const

/**
 * No sensor is fine as null; otherwise its identifier needs at least 12 characters out of letters,
 * digits and _ . : -. Equal bounds pass, and a maximum below the minimum is reported at max_temp.
 */
export const deviceSchema = z
  .object({
    name: requiredText(),
    location: requiredText(),
    device_type: z.enum(Object.keys(deviceTypes) as [DeviceType]),
    min_temp: z.number(),
    max_temp: z.number(),
    // stands in the sensor's address as it is, and whoever guesses it can send temperatures
    blebox_device_id: optionalText().refine((typed) => typed === null || /^[\w.:-]{12,}$/.test(typed), {
      error: () => translate('haccp.sensorUnfit'),
    }),
    reading_interval_minutes: z.literal(readingIntervals),
  })
  .refine(({ min_temp, max_temp }) => min_temp <= max_temp, {
    path: ['max_temp'],
    error: () => translate('haccp.maxBelowMin'),
  })
export type EnteredDevice = z.output<typeof deviceSchema>

type Drafted = Draft<z.input<typeof deviceSchema>>

export const emptyDevice: Drafted = {
  name: '',
  location: '',
  device_type: 'fridge',
  min_temp: deviceTypes.fridge.min_temp,
  max_temp: deviceTypes.fridge.max_temp,
  blebox_device_id: null,
  reading_interval_minutes: 60,
}

/**
 * Fields are picked one by one, so whatever else a Device carries stays out of the draft.
 */
export const enteredFrom = (device: Device): Drafted => ({
  name: device.name,
  location: device.location,
  device_type: device.device_type,
  min_temp: device.min_temp,
  max_temp: device.max_temp,
  blebox_device_id: device.blebox_device_id,
  reading_interval_minutes: device.reading_interval_minutes,
})
