/*
 * Checks that counted picks the word form for a number in three languages, and where it writes the
 * number.
 */
import { expect, it } from 'vitest'
import { counted } from './counted'

it.each([
  [
    'pl',
    'krok|kroki|kroków|kroku',
    ['1 krok', '4 kroki', '5 kroków', '12 kroków', '21 kroków', '22 kroki', '2,5 kroku'],
  ],
  ['en', 'step|steps', ['1 step', '4 steps', '5 steps', '12 steps', '21 steps', '22 steps', '2,5 steps']],
  ['uk', 'крок|кроки|кроків', ['1 крок', '4 кроки', '5 кроків', '12 кроків', '21 крок', '22 кроки', '2,5 кроки']],
] as const)('gives a number its word: %s', (language, forms, written) => {
  // Ukrainian is given three forms here, so 2.5 falls back to the second, while Polish uses its
  // fourth.
  expect([1, 4, 5, 12, 21, 22, 2.5].map((number) => counted(number, forms, language))).toEqual(written)
})

it('puts the number where the sentence has it', () => {
  expect(counted(3, 'Został # krok|Zostały # kroki|Zostało # kroków')).toBe('Zostały 3 kroki')
})
