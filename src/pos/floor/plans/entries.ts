/*
 * Sets the rules and starting values for the forms of rooms and tables. The schemas tidy the
 * entries as they check them: texts are trimmed, and an empty name of a table or picture address
 * becomes null.
 */
import { z } from 'zod'
import { type TextIn, translate } from '@/core/texts'
import {
  DEFAULT_FLOOR_PLAN_HEIGHT,
  DEFAULT_FLOOR_PLAN_WIDTH,
  DEFAULT_TABLE_HEIGHT,
  DEFAULT_TABLE_SEATS,
  DEFAULT_TABLE_WIDTH,
  TABLE_SHAPES,
} from '../tables/statuses'

/**
 * The error is a function, so the text is looked up when a check fails and not when the module
 * loads, before a language may be set.
 */
const said = (key: TextIn<'floor.wrong'>, limit = 0) => ({ error: () => translate(`floor.wrong.${key}`, { limit }) })

/**
 * Both limits are allowed values, and the message names the one that was passed: 21 seats are
 * refused with 20.
 */
const whole = (what: 'width' | 'height' | 'side' | 'seats', least: number, most: number) =>
  z
    .int()
    .min(least, said(`${what}.least`, least))
    .max(most, said(`${what}.most`, most))

/** A link to a picture; anything else would be drawn as a broken one. */
const pictureAddress = z
  .string()
  .trim()
  .nullable()
  .transform((address) => address || null)
  .refine((address) => address === null || /^https?:\/\/\S+\.\S+$/i.test(address), said('address'))

export const FLOOR_PLAN_FORM_SCHEMA = z.object({
  name: z.string().trim().min(1, said('planName')),
  floor_number: z.int(),
  width: whole('width', 400, 3000),
  height: whole('height', 300, 2000),
  background_image_url: pictureAddress,
  is_active: z.boolean(),
})

export const newFloorPlan = {
  name: '',
  floor_number: 0,
  width: DEFAULT_FLOOR_PLAN_WIDTH,
  height: DEFAULT_FLOOR_PLAN_HEIGHT,
  background_image_url: null,
  is_active: true,
}

/**
 * Has no position, as the place is not entered in the form.
 */
export const TABLE_FORM_SCHEMA = z.object({
  table_number: z.string().trim().min(1, said('tableNumber')),
  name: z
    .string()
    .nullable()
    .transform((name) => name?.trim() || null),
  seats: whole('seats', 1, 20),
  shape: z.enum(TABLE_SHAPES),
  width: whole('side', 40, 200),
  height: whole('side', 40, 200),
  rotation: z.int().min(0).max(359),
  is_active: z.boolean(),
})

/** The same, where the number must not be one of these. */
export const tableSchemaWithout = (taken: string[]) =>
  TABLE_FORM_SCHEMA.refine(({ table_number }) => !taken.includes(table_number), {
    path: ['table_number'],
    ...said('tableTaken'),
  })

/**
 * Needs the numbers of the whole branch, or the one it offers could be refused by
 * tableSchemaWithout.
 */
export const newTable = (taken: string[]) => ({
  table_number: nextTableNumber(taken),
  name: null,
  seats: DEFAULT_TABLE_SEATS,
  shape: 'rectangle' as const,
  width: DEFAULT_TABLE_WIDTH,
  height: DEFAULT_TABLE_HEIGHT,
  rotation: 0,
  is_active: true,
})

/** The smallest number that no table has. */
function nextTableNumber(taken: string[]): string {
  // Compares texts, so 'A1' or '01' does not keep '1' from being offered. Gaps are filled first:
  // '1', '2', '4' give '3', and an empty list gives '1'.
  let number = 1
  while (taken.includes(String(number))) number++
  return String(number)
}
