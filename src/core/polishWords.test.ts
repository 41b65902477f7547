/*
 * Checks that forms of one word share a stem and that similar but different words do not.
 */
import { expect, it } from 'vitest'
import { polishStem } from './polishWords'

it.each([
  'drukarka drukarki drukarce drukarkę drukarek drukarkami',
  'hasło hasła haseł hasłem',
  'kasa kasy kasie kas kasą kasach',
  'cena ceny cenę cen cenami',
  'faktura fakturze faktur',
  'karta karcie kart',
  'kelner kelnera kelnerzy kelnerów',
  'kalendarz kalendarze kalendarza',
  'umowa umów umowie umowami',
  'PIN pinu pinem',
  'fiskalna fiskalnej fiskalnych fiskalnego',
])('knows one word in %s', (words) => {
  // "karta" and "karcie" both end as "kark", so the set holds one stem.
  expect(new Set(words.split(' ').map(polishStem)).size).toBe(1)
})

it.each(['kasa kasjer', 'cena cennik', 'karta kara', 'praca pracownik', 'KP kw'])('tells apart %s', (words) => {
  // "kasa" gives "kas", but "kasjer" gives "kasjr".
  expect(new Set(words.split(' ').map(polishStem)).size).toBe(2)
})
