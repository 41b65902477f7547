/*
 * Checks what is typed about a reward and turns it into the values to be stored. The fields are
 * parsed first, so the rules that compare fields see cleaned values. The programme's type picks
 * the schema, and worthOf puts a stored reward's worth into words.
 */
import type { UseFormReturn } from 'react-hook-form'
import { z } from 'zod'
import { translate } from '@/core/texts'
import { formatMoney, formatNumber, requiredText } from '@/core/ui'
import type { LoyaltyProgram } from '../shared/useLoyaltyProgram'
import type { Reward } from './useLoyaltyRewards'

export const rewardTypes = ['free_item', 'discount_percent', 'discount_fixed', 'custom'] as const

const schemaOf = (program: LoyaltyProgram['type']) =>
  z
    .object({
      name: requiredText(),
      description: z
        .string()
        .nullable()
        .transform((text) => text?.trim() ?? ''),
      reward_type: z.enum(rewardTypes).default('free_item'),
      value: z
        .number()
        .nullable()
        .transform((value) => value ?? 0),
      stamps_cost: z.number().int().min(1).default(1),
      points_cost: z.number().int().min(1).nullable(),
      is_active: z.boolean().default(true),
    })
    .refine(({ reward_type, value }) => reward_type === 'custom' || value > 0, {
      // An empty value has become 0 by now, so a free item without a price fails here, while a
      // custom reward passes with 0. The text is looked up when the check fails, not when the
      // schemas are built at load.
      error: () => translate('loyalty.rewards.valueMissing'),
      path: ['value'],
    })
    .refine(({ reward_type, value }) => reward_type !== 'discount_percent' || value <= 100, {
      // 100 passes and 101 fails; a fixed discount of 150 is not held to this limit.
      error: () => translate('loyalty.tooManyPercent'),
      path: ['value'],
    })
    .refine(({ points_cost }) => program === 'stamps' || points_cost !== null, {
      error: () => translate('loyalty.rewards.costMissing'),
      path: ['points_cost'],
    })

export const rewardSchemas = { stamps: schemaOf('stamps'), points: schemaOf('points') }
/**
 * Both schemas have the same shape and differ only in a check, so one gives the types for both.
 */
type Schema = (typeof rewardSchemas)['stamps']

export type RewardEntries = z.output<Schema>
export type RewardForm = UseFormReturn<z.input<Schema>, unknown, RewardEntries>

/** "10%", "12,50 zł"; nothing where it takes nothing off the bill. */
export function worthOf({ reward_type, value }: Pick<Reward, 'reward_type' | 'value'>): string | null {
  if (reward_type === 'custom' || !value) return null
  return reward_type === 'discount_percent' ? `${formatNumber(value)}%` : formatMoney(value)
}
