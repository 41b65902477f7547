import { z } from 'zod'
import { optionalText, requiredText } from '@/core/ui'
import { USUAL_PASS_MARK } from './passMark'

/** What is set for a training as a whole; no pass mark, or one of 0, is the usual one. */
export const trainingSettings = z.object({
  title: requiredText(),
  description: optionalText(),
  passing_score: z
    .number()
    .int()
    .min(0)
    .max(100)
    .nullable()
    .transform((mark) => mark || USUAL_PASS_MARK),
  max_attempts: z.number().int().min(1).nullable(),
  due_days: z.number().int().min(1).nullable(),
  is_mandatory: z.boolean(),
  blocks_system: z.boolean(),
})

export const newTraining = { passing_score: USUAL_PASS_MARK }
