/*
 * Checks `originalOf` on texts where the translation is absent, first, last or alone, and on no
 * text.
 */
import { expect, it } from 'vitest'
import { originalOf } from './original'

it.each([
  ['Polecam!', 'Polecam!'],
  ['(Translated by Google) I recommend!\n\n(Original)\nPolecam!', 'Polecam!'],
  ['Polecam!\nSuper.\n\n(Translated by Google)\nI recommend!\nGreat.', 'Polecam!\nSuper.'],
  ['(Translated by Google) Thank you for your visit!', 'Thank you for your visit!'],
  [undefined, undefined],
])('%j says %j', (given, original) => expect(originalOf(given)).toBe(original))
