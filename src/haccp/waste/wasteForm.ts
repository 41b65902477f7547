/*
 * Holds the choices, the validation and the starting values of the waste form. The code tables
 * give each stored code its text keys, and labelOf turns a code into words for lists. The schema
 * fixes the fields, the empty draft is typed by the schema's input, and enteredFrom passes that
 * same draft on with a stored record.
 */
import { z } from 'zod'
import type { Insert } from '@/core/client/tables'
import type { TextKey, Translate } from '@/core/texts'
import { type Draft, optionalText, requiredText } from '@/core/ui'
import { heldBy } from '../registers/heldBy'

type Choice = {
  /** as the form offers it */
  label: TextKey
  /** as lists and details name it, where that is shorter */
  short?: TextKey
}

/**
 * Keyed by plain string, so the compiler does not notice a missing code here; the reasons and
 * disposal methods take their keys from the insert type.
 */
export const wasteTypes: Record<string, Choice> = {
  expired_food: { label: 'haccp.expiredFood', short: 'haccp.expiredProducts' },
  spoiled_food: { label: 'haccp.spoiledFood', short: 'haccp.productSpoilage' },
  preparation_waste: { label: 'haccp.preparationWaste' },
  plate_waste: { label: 'haccp.plateWaste' },
  packaging: { label: 'haccp.packaging' },
  oil: { label: 'haccp.usedOil' },
  other: { label: 'common.other' },
}

type Stored = Insert<'haccp_waste_records'>

export const wasteReasons: Record<Stored['reason'], Choice> = {
  expired: { label: 'haccp.expiredProducts' },
  spoiled: { label: 'haccp.spoiledOrganoleptic', short: 'haccp.productSpoilage' },
  damaged: { label: 'haccp.damagedPackaging' },
  temperature_abuse: { label: 'haccp.temperatureAbuse' },
  cross_contamination: { label: 'haccp.crossContamination' },
  overproduction: { label: 'haccp.overproduction' },
  customer_return: { label: 'haccp.customerReturn' },
  other: { label: 'haccp.otherReason', short: 'common.other' },
}

export const disposalMethods: Record<NonNullable<Stored['disposal_method']>, Choice> = {
  bio_waste: { label: 'haccp.bioGas' },
  general_waste: { label: 'haccp.wasteContainer' },
  special_disposal: { label: 'haccp.specialDisposal' },
  animal_feed: { label: 'haccp.animalFeed' },
  composting: { label: 'haccp.composting' },
}

/** The text of a stored code in lists and details; a code that is not known stands for itself. */
export function labelOf(choices: Record<string, Choice>, code: string, t: Translate): string {
  const known = choices[code]
  // The short text wins: spoiled_food gives haccp.productSpoilage, while plate_waste has none and
  // falls back to haccp.plateWaste.
  return known ? t(known.short ?? known.label) : code
}

/** Units with a word of their own. */
export const wasteUnits: Record<string, Choice> = {
  pcs: { label: 'common.pieces', short: 'haccp.pcs' },
  portions: { label: 'haccp.portions', short: 'haccp.portionsShort' },
}

/**
 * The quantity takes no null although the empty draft starts with one, so a quantity left
 * untouched fails validation instead of being stored as zero.
 */
export const wasteSchema = z.object({
  waste_type: requiredText(),
  product_name: requiredText(),
  product_batch: optionalText(),
  quantity: z.number(),
  unit: requiredText(),
  expiry_date: z.string().nullable(),
  reason: z.custom<Stored['reason']>(),
  reason_details: optionalText(),
  disposal_method: z.custom<NonNullable<Stored['disposal_method']>>(),
  contractor_id: z.string().nullable(),
  disposal_document_number: optionalText(),
  estimated_value: z.number().nullable(),
  notes: optionalText(),
})

/**
 * The preset codes must stay keys of the tables above. The unit kg is no key of wasteUnits, which
 * lists just the units that need a word.
 */
export const emptyWaste: Draft<z.input<typeof wasteSchema>> = {
  waste_type: 'expired_food',
  product_name: '',
  product_batch: null,
  quantity: null,
  unit: 'kg',
  expiry_date: null,
  reason: 'expired',
  reason_details: null,
  disposal_method: 'bio_waste',
  contractor_id: null,
  disposal_document_number: null,
  estimated_value: null,
  notes: null,
}

export const enteredFrom = (stored: { [Name in keyof typeof emptyWaste]: unknown }) => heldBy(emptyWaste, stored)
