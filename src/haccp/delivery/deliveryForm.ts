/*
 * Describes a delivery check on both sides of its form: as it is typed and as it is saved. The
 * maps tie the stored states to text keys, deliverySchema parses the typed values, emptyDelivery
 * gives a new form its start, and enteredFrom brings a stored record back into the typed shape.
 * Blank product rows belong to the typed side alone: the schema drops them, and enteredFrom puts
 * one back when a record has none.
 */
import { z } from 'zod'
import type { Insert } from '@/core/client/tables'
import type { TextKey } from '@/core/texts'
import { type Draft, optionalText } from '@/core/ui'
import { heldBy } from '../registers/heldBy'

type Product = { name: string; quantity: string; unit: string; batch: string; expiry: string }

/**
 * Gives the products column the same type in the table and in the rows of the paginated call. This
 * acts at compile time only and turns no value into another.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'haccp_delivery_controls.products': Product[]
    'get_haccp_delivery_controls_paginated.products': Product[]
  }
}

type Stored = Required<Insert<'haccp_delivery_controls'>>
/**
 * Takes null out of a column's type. Where that type is a union of states, a Record keyed by it
 * must have a text for each one, so a new state stops the build until it is named.
 */
type Known<Name extends keyof Stored> = NonNullable<Stored[Name]>

export const vehicleStates: Record<Known<'vehicle_cleanliness'>, TextKey> = {
  clean: 'haccp.vehicleClean',
  acceptable: 'haccp.vehicleAcceptable',
  dirty: 'haccp.vehicleDirty',
  rejected: 'haccp.deliveryRejected',
}
export const packagingStates: Record<Known<'packaging_condition'>, TextKey> = {
  intact: 'haccp.intact',
  damaged: 'haccp.damaged',
  rejected: 'haccp.deliveryRejected',
}
export const organolepticStates: Record<Known<'organoleptic_assessment'>, TextKey> = {
  acceptable: 'haccp.organolepticAcceptable',
  questionable: 'haccp.organolepticQuestionable',
  rejected: 'haccp.organolepticRejected',
}
export const decisions: Record<Known<'overall_status'>, TextKey> = {
  accepted: 'haccp.accepted',
  accepted_with_remarks: 'haccp.acceptedWithRemarks',
  rejected: 'haccp.deliveryRejected',
}
export const productUnits = ['kg', 'szt', 'l', 'opak']
export const unitNames = { szt: 'haccp.pcs', opak: 'haccp.pack' } as const

/**
 * The same object stands in emptyDelivery and in what enteredFrom returns, so a row has to be
 * replaced and not changed in place. Its empty name is what makes the schema leave it out if
 * nobody fills it in.
 */
export const newProduct: Product = { name: '', quantity: '', unit: 'kg', batch: '', expiry: '' }

/**
 * Rows named 'Milk', '  ' and '' come out as the 'Milk' row alone, because the name is trimmed for
 * the test. A supplier needs an id or a name: a null id with 'Dairy' passes, a null id with ''
 * puts the issue on contractor_id, the field where the choice is made.
 */
export const deliverySchema = z
  .object({
    contractor_id: z.string().nullable(),
    supplier_name: z.string(),
    supplier_contact: optionalText(),
    invoice_number: optionalText(),
    driver_name: optionalText(),
    vehicle_registration: optionalText(),
    vehicle_cleanliness: z.custom<Known<'vehicle_cleanliness'>>(),
    products: z.array(z.custom<Product>()).transform((products) => products.filter(({ name }) => name.trim() !== '')),
    temperature_on_arrival: z.number().nullable(),
    packaging_condition: z.custom<Known<'packaging_condition'>>(),
    organoleptic_assessment: z.custom<Known<'organoleptic_assessment'>>(),
    organoleptic_notes: optionalText(),
    labels_correct: z.boolean(),
    expiry_dates_valid: z.boolean(),
    temperature_acceptable: z.boolean(),
    overall_status: z.custom<Known<'overall_status'>>(),
    rejection_reason: optionalText(),
    notes: optionalText(),
  })
  .superRefine(({ contractor_id, supplier_name }, context) => {
    // a supplier who is no contractor any more stays named
    if (!contractor_id && !supplier_name) context.addIssue({ code: 'custom', path: ['contractor_id'], input: '' })
  })
/**
 * Built from the schema's input, since the form holds the values before the transforms have run.
 */
type Typed = Draft<z.input<typeof deliverySchema>>

/**
 * Starts as a delivery with nothing wrong, so only deviations have to be entered. It does not pass
 * deliverySchema as it stands, having neither a contractor nor a supplier name.
 */
export const emptyDelivery: Typed = {
  contractor_id: null,
  supplier_name: '',
  supplier_contact: null,
  invoice_number: null,
  driver_name: null,
  vehicle_registration: null,
  vehicle_cleanliness: 'clean',
  products: [newProduct],
  temperature_on_arrival: null,
  packaging_condition: 'intact',
  organoleptic_assessment: 'acceptable',
  organoleptic_notes: null,
  labels_correct: true,
  expiry_dates_valid: true,
  temperature_acceptable: true,
  overall_status: 'accepted',
  rejection_reason: null,
  notes: null,
}

/**
 * The keys after the spread win over what heldBy gave: a missing state falls back to the value
 * that emptyDelivery has, and null, undefined or [] for products becomes one blank row to type in.
 */
export function enteredFrom(stored: { [Name in keyof Typed]: unknown }): Typed {
  const held = heldBy(emptyDelivery, stored)
  return {
    ...held,
    vehicle_cleanliness: held.vehicle_cleanliness ?? 'clean',
    packaging_condition: held.packaging_condition ?? 'intact',
    organoleptic_assessment: held.organoleptic_assessment ?? 'acceptable',
    products: held.products?.length ? held.products : [newProduct],
  }
}
