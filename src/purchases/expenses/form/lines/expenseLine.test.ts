/*
 * Replays entries into an expense line one by one, as a person would type them, and compares the
 * net, VAT, gross and rate that come out. `enter` feeds each entry to `changeLine` and passes the
 * result to the next, so the order of entries matters; `written` joins the four values into one
 * string to compare. The last test also asks `faultOf` which results may not be saved.
 */
import { expect, it } from 'vitest'
import { type Amount, changeLine, type ExpenseLine, faultOf, newLine, type VatMode } from './expenseLine'

const short = { net: 'amount_net', vat: 'amount_vat', gross: 'amount_gross', rate: 'vat_rate' } as const
type Entry = [keyof typeof short, number | string | null]

/**
 * One set of typed amounts grows through the whole replay, and each amount joins it before
 * `changeLine` runs, which expects the present entry to be included.
 */
function enter(mode: VatMode, entries: Entry[], isCorrection = false, begun = newLine()): ExpenseLine {
  const typed = new Set<Amount>()
  return entries.reduce((line, [name, value]) => {
    if (name !== 'rate') typed.add(short[name])
    return changeLine(line, { [short[name]]: value }, { mode, typed, isCorrection })
  }, begun)
}
const written = ({ amount_net, amount_vat, amount_gross, vat_rate }: ExpenseLine) =>
  [amount_net, amount_vat, amount_gross, vat_rate].join(' ')

// In "gross and VAT, then another gross" the net was only worked out, so it gives way: 150 - 23 =
// 127, and 23 / 127 makes 18.11%. In "VAT rounded by another program" 8% of 10.03 is 0.80, and the
// typed 0.81 is near enough for the rate to stay 8.
it.each<[string, VatMode, Entry[], string]>([
  ['net', 'rate', [['net', 100]], '100 23 123 23'],
  ['gross', 'rate', [['gross', 123]], '100 23 123 23'],
  [
    'gross at 8%',
    'rate',
    [
      ['rate', '8'],
      ['gross', 100],
    ],
    '92.59 7.41 100 8',
  ],
  [
    'exempt',
    'rate',
    [
      ['net', 50],
      ['rate', 'zw'],
    ],
    '50 0 50 zw',
  ],
  [
    'a rate after the gross',
    'rate',
    [
      ['gross', 123],
      ['rate', '7.5'],
    ],
    '100 7.5 107.5 7.5',
  ],
  ['half a grosz taken back', 'rate', [['net', -10.5]], '-10.5 -2.42 -12.92 23'],
  [
    'net and VAT',
    'amount',
    [
      ['net', 100],
      ['vat', 8],
    ],
    '100 8 108 8',
  ],
  [
    'VAT rounded by another program',
    'amount',
    [
      ['net', 10.03],
      ['vat', 0.81],
    ],
    '10.03 0.81 10.84 8',
  ],
  [
    'gross and VAT, then another gross',
    'amount',
    [
      ['gross', 123],
      ['vat', 23],
      ['gross', 150],
    ],
    '127 23 150 18.11',
  ],
  [
    'net and gross, then another net',
    'amount',
    [
      ['net', 100],
      ['gross', 123],
      ['net', 90],
    ],
    '90 33 123 36.67',
  ],
  [
    'a discount in an invoice',
    'amount',
    [
      ['net', -10],
      ['gross', -12.3],
    ],
    '-10 -2.3 -12.3 23',
  ],
])('works out the rest from %s', (_, mode, entries, line) => expect(written(enter(mode, entries))).toBe(line))

it('works out net and VAT of a gross amount whose rate is chosen later', () => {
  // With only a gross amount there is no net to start from, so the later rate works from the
  // gross: 60 * 100 / 108 = 55.56.
  const gross = enter('amount', [['gross', 60]])
  expect(written(enter('rate', [['rate', '8']], false, gross))).toBe('55.56 4.44 60 8')
})

it('says what does not add up, and takes a correction of VAT alone', () => {
  const tooMuch: Entry[] = [
    ['net', 100],
    ['gross', 123],
    ['net', 150],
  ]
  // The VAT left would be 123 - 150 = -27. Outside a correction it is held at 0, so 150 + 0 does
  // not make 123; a correction keeps the -27.
  expect(faultOf(enter('amount', tooMuch))).toBe('unequal')
  expect(written(enter('amount', tooMuch, true))).toContain('150 -27 123')
  expect(faultOf(enter('amount', [['gross', 10]]))).toBe('missing')
  // A net of 0 has no rate to work out, so the rate stays at the 23 a new line begins with.
  const vatAlone = enter('amount', [
    ['net', 0],
    ['vat', -15],
  ])
  expect([written(vatAlone), faultOf(vatAlone)]).toEqual(['0 -15 -15 23', null])
})
