import { z } from 'zod'

/** "Zlew, blat" is two things; what stands between two commas without a word is none. A list may have one thing a line, too. */
export const listed = (between: ',' | '\n' = ',') =>
  z
    .string()
    .nullable()
    .transform((text) =>
      (text ?? '')
        .split(between)
        .map((one) => one.trim())
        .filter(Boolean),
    )
