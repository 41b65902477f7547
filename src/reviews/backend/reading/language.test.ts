/*
 * Runs one table of texts through languageOf, from a plain English sentence to "Pizza", which fits
 * no sign.
 */
import { expect, it } from 'vitest'
import { languageOf } from './language'

it.each([
  ['I loved the pizza, and the staff was super friendly', 'en'],
  ['Super!', 'pl'],
  ['Pizza i piwo, polecam', 'pl'],
  ['Дуже смачно', 'uk'],
  ['Pizza', null],
])('takes "%s" for %s', (text, language) => expect(languageOf(text)).toBe(language))
