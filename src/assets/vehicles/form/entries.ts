/*
 * Checks what is entered about a vehicle and carries it between the stored row and the form. One
 * stored column, vehicle_type, is two fields in the form: the kind chosen from the list and a kind
 * typed by hand. entriesOf splits the column on the way in and recordOf joins the two on the way
 * out.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import type { Row } from '@/core/client/tables'
import { translate } from '@/core/texts'
import { optionalText, requiredText } from '@/core/ui'
import { OTHER_TYPE, VEHICLE_TYPES } from '../record/types'

export const vehicleSchema = z
  .object({
    vehicle_type: requiredText(),
    custom_vehicle_type: optionalText(),
    brand: requiredText(),
    model: requiredText(),
    license_plate: optionalText(),
    year: z.number().nullable(),
    branch_id: z.string().nullable(),
    current_mileage: z.number().nullable(),
    is_active: z.boolean().default(true),
    insurance_expiry_date: z.iso.date().nullable(),
    technical_inspection_date: z.iso.date().nullable(),
    purchase_date: z.iso.date().nullable(),
    purchased_from: z.string().nullable(),
    purchase_price: z.number().nullable(),
    sale_date: z.iso.date().nullable(),
    sale_price: z.number().nullable(),
    leasing_company: optionalText(),
    leasing_amount: z.number().nullable(),
    leasing_installment: z.number().nullable(),
    notes: optionalText(),
  })
  .refine((entries) => entries.vehicle_type !== OTHER_TYPE || entries.custom_vehicle_type, {
    path: ['custom_vehicle_type'],
    // A function, so translate runs when the check fails and not when the module loads.
    error: () => translate('vehicles.enterVehicleType'),
  })

export type VehicleEntries = z.output<typeof vehicleSchema>
export type VehicleFormState = UseFormReturn<z.input<typeof vehicleSchema>, unknown, VehicleEntries>

/** A kind that is not on the list was typed. */
export function entriesOf<Stored extends Row<'vehicles'>>(vehicle: Stored) {
  const { vehicle_type: kind } = vehicle
  // 'Bus' is on the list and stays as it is. 'Koparka' is not, so the form gets 'Inne' with
  // 'Koparka' as the typed kind. Null stays null and does not count as typed.
  const isTyped = kind !== null && !VEHICLE_TYPES.includes(kind)
  return { ...vehicle, vehicle_type: isTyped ? OTHER_TYPE : kind, custom_vehicle_type: isTyped ? kind : null }
}

/**
 * Takes custom_vehicle_type out of the rest, because the row has no such column. A typed kind left
 * over after another choice is dropped with it.
 */
export const recordOf = ({ custom_vehicle_type, ...entries }: VehicleEntries) => ({
  ...entries,
  vehicle_type: entries.vehicle_type === OTHER_TYPE ? custom_vehicle_type : entries.vehicle_type,
})
