/*
 * Picks the words for a zod issue, to be shown at the form. Given the kit's texts, it returns a
 * function that can serve zod as its error map: emptiness is looked at first, then the issue's
 * code, with its origin or format, chooses the text.
 */
import type { z } from 'zod'
import type { useKitTexts } from '../texts/KitTexts'

type Issue = z.core.$ZodRawIssue
type Texts = ReturnType<typeof useKitTexts>

/**
 * Zero, false and an empty list count as filled in.
 */
const isEmpty = (input: unknown) => input === undefined || input === null || input === '' || Number.isNaN(input)

/** What to do about an entry, where the schema has no words of its own. */
export const messageFor =
  (texts: Texts) =>
  (issue: Issue): string => {
    // Comes before the code, or a number left null would be told that its format is wrong.
    if (isEmpty(issue.input)) return texts.required
    const limit = (value: number | bigint) => ({ limit: value.toLocaleString('pl-PL') })
    switch (issue.code) {
      case 'too_small':
        if (issue.origin === 'string') return texts.count(texts.tooShort, Number(issue.minimum))
        if (issue.origin === 'array' || issue.origin === 'set')
          return texts.count(texts.chooseMore, Number(issue.minimum))
        // A minimum of 31.4 that is itself allowed gives `tooSmall` with the limit written 31,4.
        return texts.fill(issue.inclusive === false ? texts.moreThan : texts.tooSmall, limit(issue.minimum))
      case 'too_big':
        if (issue.origin === 'string') return texts.count(texts.tooLong, Number(issue.maximum))
        return texts.fill(issue.inclusive === false ? texts.lessThan : texts.tooLarge, limit(issue.maximum))
      case 'invalid_value':
        return texts.chooseOne
      case 'invalid_format':
        if (issue.format === 'email') return texts.badEmail
        if (issue.format === 'url') return texts.badAddress
        if (issue.format === 'date') return texts.badDate
        if (issue.format === 'time') return texts.badTime
        return texts.badFormat
      default:
        return texts.badFormat
    }
  }
