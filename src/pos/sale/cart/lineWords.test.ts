/*
 * Checks the text of lineWords, and with it the order of its parts, by laying one change at a time
 * over a bare line.
 */
import { expect, it } from 'vitest'
import type { CartLine } from '../records/cartLine'
import { lineWords } from './lineWords'

/**
 * "Standard" names no choice, so this line alone gives an empty text.
 */
const line = { variant_name: 'Standard', addons: [], quantity: 1 } as unknown as CartLine
const burrata = { name: 'Burrata', quantity: 2, total_price: 24 }
/**
 * With quantity 1 and no price, the name stands without a count or a sum.
 */
const noOnion = { name: 'Bez cebuli', quantity: 1, total_price: 0 }

it.each<[Partial<CartLine>, string]>([
  [{}, ''],
  [{ variant_name: '42 cm', variant_path_names: 'Cienkie › 42 cm' }, 'Cienkie › 42 cm'],
  [
    { addons: [burrata, noOnion] as CartLine['addons'], isSentToKitchen: true, plate_group: 1, notes: 'alergia' },
    'W kuchni, 2× Burrata (+24,00), Bez cebuli, Talerz 1, 📝 alergia',
  ],
])('a closed line keeps all that concerns the guest and the kitchen: %o', (change, words) => {
  expect(lineWords({ ...line, ...change })).toBe(words)
})
