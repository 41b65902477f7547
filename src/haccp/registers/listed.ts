import { z } from 'zod'

/** "Zlew, blat" is two things; what stands between two commas without a word is none. */
export const listed = () =>
  z
    .string()
    .nullable()
    .transform((text) =>
      (text ?? '')
        .split(',')
        .map((one) => one.trim())
        .filter(Boolean),
    )
