/*
 * Checks the rules behind the guest menu without drawing a component: what a dish costs, how
 * add-ons count, how products fall under categories, which film links play, which payment
 * addresses pass and whether colours can be read. The payment hosts come from a mock whose
 * isPaymentPlayed reads a variable that one test turns on and afterEach turns off again. The
 * builders addon, variant and product make the records for the dish and section tests.
 */
import { afterEach, expect, it, vi } from 'vitest'
import { asText, luminance, textOn } from '@/core/colours'
import { lookOf } from './app/look'
import { cartItemOf, defaultVariant, priceLabel, tapAddon } from './dish/choices'
import { parseVideoUrl } from './dish/parseVideoUrl'
import { isAllowedPaymentUrl } from './payment/paymentAddress'
import { sectionsIn, sectionsOf } from './menu/sections'
import type { QRMenuAddon, QRMenuProduct, QRMenuVariant } from './records'

// Vitest lifts this call above the imports, so the factory can run before played has its value.
// That works because the arrow reads played only when it is called, inside a test.
vi.mock('../payments/hosts', () => ({
  PAYMENT_ALLOWED_HOSTS: { montonio: ['pay.example'], autopay: ['bank.example'] },
  isPaymentPlayed: () => played,
}))
let played = false
afterEach(() => void (played = false))

/**
 * One piece is free and the others cost 2, so two pieces cost 2 and three cost 4.
 */
const addon: QRMenuAddon = {
  id: 'a',
  name: 'Ser',
  sell_price_gross: 2,
  free_quantity: 1,
  max_quantity: 3,
  is_required: false,
}
const variant = (id: string, sell_price_gross: number | null, more: Partial<QRMenuVariant> = {}): QRMenuVariant => ({
  id,
  name: id,
  sell_price_gross,
  is_default: false,
  parent_variant_id: null,
  addons: [addon],
  ...more,
})
/**
 * The dish's own price of 5 differs from the variants' prices, which shows in a result which of
 * them was used.
 */
const product = (variants: QRMenuVariant[], sell_price_gross: number | null = 5): QRMenuProduct => ({
  id: 'p',
  name: 'Pizza',
  description: null,
  image_url: null,
  video_url: null,
  sell_price_gross,
  category_id: null,
  variants,
})

it('counts free add-ons off, and the chosen size in place of the dish', () => {
  const dish = product([variant('small', 18), variant('large', 20, { is_default: true })])
  // The default variant's 20 replaces the dish's 5. Of two add-ons one is free and the other adds
  // 2, which makes 22, and three units make 66. A note of blanks alone becomes null.
  const item = cartItemOf(dish, { variant: defaultVariant(dish), counts: { a: 2 }, quantity: 3, note: '  ' })
  expect(item).toMatchObject({ variant_name: 'large', unit_price: 22, total_price: 66, notes: null })
  expect(item.addons).toEqual([{ addon_id: 'a', addon_name: 'Ser', quantity: 2, unit_price: 2, total_price: 2 }])
})

it('counts add-ons up to their limit and round again', () => {
  const taps = (most: number | null) => {
    let counts = {}
    // The assignment carries the counts on to the next tap, and the value read from it is the
    // count just reached.
    return [1, 2, 3, 4].map(() => (counts = tapAddon(counts, { ...addon, max_quantity: most }))['a' as never] as number)
  }
  // A limit of null works as 1, so taps switch between one and none. A limit of 0 is reached
  // before the first tap, and the count stays at 0.
  expect([taps(3), taps(null), taps(0)]).toEqual([
    [1, 2, 3, 0],
    [1, 0, 1, 0],
    [0, 0, 0, 0],
  ])
})

// The lowest variant price wins and unpriced variants are passed over. With no priced variant the
// dish's own 5 is given without "from", and with no price at all there is no label.
it.each([
  [product([variant('a', 22), variant('b', 18), variant('c', null)]), { from: true, price: 18 }],
  [product([variant('a', null)]), { from: false, price: 5 }],
  [product([], null), null],
])('says what a dish costs in the list', (dish, label) => expect(priceLabel(dish)).toEqual(label))

it('shows under a category also what stands below it', () => {
  const category = (id: string, parent_category_id: string | null) => ({
    id,
    name: id,
    parent_category_id,
    color: null,
    icon: null,
    display_order: 1,
  })
  const categories = [
    category('drinks', null),
    category('hot', 'drinks'),
    category('tea', 'hot'),
    category('pizza', null),
  ]
  // The tea stands two levels below drinks, so looking at direct children alone would miss it. The
  // product without a category must turn up under neither.
  const products = ['tea', 'pizza', null].map((category_id) => ({ ...product([]), category_id }))
  const sections = sectionsOf({ categories, products })
  expect(['drinks', 'pizza'].map((id) => sectionsIn(sections, categories, id).map(({ name }) => name))).toEqual([
    ['tea'],
    ['pizza'],
  ])
})

// A further query parameter does not disturb the YouTube id, and the file ending may be in
// capitals. The javascript link ends in .mp4 but fails the http check that comes first.
it.each([
  ['https://www.youtube.com/watch?v=abcdefghijk&t=5', 'frame', 'https://www.youtube.com/embed/abcdefghijk'],
  ['https://youtu.be/abcdefghijk', 'frame', 'https://www.youtube.com/embed/abcdefghijk'],
  ['http://vimeo.com/12345', 'frame', 'https://player.vimeo.com/video/12345'],
  ['https://x.example/film.MP4?a=1', 'file', 'https://x.example/film.MP4?a=1'],
  ['ftp://x.example/film.mp4', undefined, undefined],
  ['javascript:alert(1)//.mp4', undefined, undefined],
  ['https://x.example/film', undefined, undefined],
])('plays %s as %s', (link, kind, address) => expect(parseVideoUrl(link) ?? {}).toEqual(kind ? { kind, address } : {}))

it('lets a guest pay at the provider alone, and here only while it is played', () => {
  const here = `${window.location.origin}/functions/v1/payment-stand-in`
  const allowed = (address: string) => isAllowedPaymentUrl(address, 'montonio')
  expect(['https://pay.example/1', 'https://a.pay.example/1'].map(allowed)).toEqual([true, true])
  // Each address misses on one point: no https, a host that merely ends in the same letters, the
  // allowed host used as the start of another, no scheme, and the page's own origin while played
  // is false.
  const others = [
    'http://pay.example',
    'https://notpay.example',
    'https://pay.example.evil.example',
    'pay.example',
    here,
  ]
  expect(others.map(allowed)).toEqual(others.map(() => false))
  // The same host is refused under a provider that has no entry in the mocked table.
  expect(isAllowedPaymentUrl('https://pay.example', 'other')).toBe(false)
  played = true
  expect([allowed(here), allowed('https://evil.example')]).toEqual([true, false])
})

// Middle greys are the hard cases, being far from neither end: on #808080 white reaches a contrast
// of about 3.95 and pure black about 5.3.
it.each(['#e11d48', '#f5c02f', '#ffffff', '#000000', '#808080', '#bde3cf', '#1f3c7d', '#7d7d7d'])(
  'can be read in and on %s',
  (colour) => {
    const contrast = (one: string, other: string) => {
      // Sorted from light to dark, since the ratio is defined with the lighter colour on top and
      // is then at least 1.
      const [light, dark] = [luminance(one), luminance(other)].sort((a, b) => b - a) as [number, number]
      return (light + 0.05) / (dark + 0.05)
    }
    expect(contrast(colour, textOn(colour))).toBeGreaterThanOrEqual(4.5)
    expect(contrast('#ffffff', asText(colour))).toBeGreaterThanOrEqual(4.5)
  },
)

it('paints an own app in its colours as far as they can be read, and takes nothing else for a colour', () => {
  // The text colour asked for is almost that of the surface, and the primary is near black too, so
  // both are expected to come out white.
  const dark = lookOf({ theme: { surface: '#18181b', text: '#27272a', primary: '#111111', radius: '4px' } })
  expect(dark).toMatchObject({ '--color-ink': '#ffffff', '--brand-text': '#ffffff', '--radius-lg': '4px' })
  // A value of the wrong kind or form must leave the same look as a theme that does not mention
  // it.
  const wrong = lookOf({ theme: { primary: 'url(//x)', text: 7, radius: '1px;color:red' } })
  expect(wrong).toEqual(lookOf({ theme: {} }))
})
