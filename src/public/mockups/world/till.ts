/*
 * Supplies the till screen with its station, categories, products and a filled cart. Prices, total
 * and count of the cart are worked out from its lines, so a changed quantity or unit price carries
 * through.
 */
import { lipowa } from './company'
import { cash } from './money'

/**
 * The register is the first of the first branch in cash.byBranch, so it fits the venue only while
 * that branch is lipowa.
 */
export const station = { venue: lipowa.name, name: cash.byBranch[0]!.registers[0]!.name, table: 7 }

export const categories = [
  { name: 'Pizza', color: '#c4694b', active: true },
  { name: 'Makarony', color: '#d9a23e' },
  { name: 'Sałatki', color: '#6f8746' },
  { name: 'Desery', color: '#b4788a' },
  { name: 'Napoje', color: '#5f93a3' },
  { name: 'Kawa', color: '#5b3a28' },
]

export const sets = [{ name: 'Zestaw dla dwojga', category: 'Pizza › Zestawy', steps: 3, price: 96 }]

export const products = [
  'Margherita',
  'Parma i rukola',
  'Diavola',
  'Caprese',
  'Prosciutto',
  'Salami i oliwki',
  'Bufala',
  'Capricciosa',
  'Calabrese',
  'Tonno',
  'Szynka i szparagi',
  'Piccante',
]

const lines = [
  { name: 'Margherita', variant: '32 cm', qty: 2, unit: 34 },
  { name: 'Diavola', variant: '42 cm', qty: 1, unit: 52 },
  { name: 'Lemoniada malinowa', variant: '0,4 l', qty: 2, unit: 14 },
  { name: 'Tiramisu', qty: 1, unit: 22 },
]
export const cart = lines.map((line) => ({ ...line, price: line.qty * line.unit }))
/** Of the cups in which the lemonades leave the bar. */
export const SUP = 0.4
/**
 * The sum starts from SUP, which is thus added once for the whole cart, whatever the quantities:
 * 68 + 52 + 28 + 22 + 0.4 = 170.4.
 */
export const cartTotal = cart.reduce((sum, { price }) => sum + price, SUP)
export const cartCount = cart.reduce((sum, { qty }) => sum + qty, 0)
