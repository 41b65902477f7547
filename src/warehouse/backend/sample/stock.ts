/** A stock product: how much there is by now, below what it is to be bought, and what a unit usually costs. */
interface StockProduct {
  name: string
  unit: string
  /**
   * In `unit`, so fractions are normal, and it can fall below zero: the 30% cream stands at -1.5
   * l.
   */
  stock: number
  /**
   * Undefined for goods that have no such limit, like the pizza boxes.
   */
  min?: number
  /**
   * For one `unit`: 24.9 is a kilogram of mozzarella, 9.4 a single burrata.
   */
  price: number
  /**
   * A percentage, the same for all products of a shelf, as `shelf` copies it onto each of them.
   * Goods with another rate need a shelf of their own.
   */
  vat: number
}

interface Shelf {
  /**
   * Null for goods outside the categories; the one shelf like that has no colour either.
   */
  category: string | null
  color?: string
  /**
   * Not unique among the shelves: two suppliers stand on two shelves each, so a supplier's goods
   * have to be gathered from all of them.
   */
  supplier: string
  products: StockProduct[]
}

/**
 * Turns short rows into products. The position decides the meaning, and `stock`, `min` and `price`
 * are all numbers, so the compiler accepts them swapped. With a `vat` of 5, the row 'Burrata 125
 * g', 'szt', 31, 24, 9.4 becomes a product with 31 in stock, a minimum of 24, a price of 9.4 and a
 * `vat` of 5.
 */
const shelf = (
  category: string | null,
  color: string | undefined,
  supplier: string,
  vat: number,
  products: [name: string, unit: string, stock: number, min: number | undefined, price: number][],
): Shelf => ({
  category,
  color,
  supplier,
  products: products.map(([name, unit, stock, min, price]) => ({ name, unit, stock, min, price, vat })),
})

/**
 * `recipes` refers to these products by name, as plain strings, so a product renamed here must be
 * renamed there too; the compiler finds no mismatch. The unit matters there as well, since a
 * recipe's quantity is counted in it: 0.12 is 120 g of mozzarella, 1 is a whole burrata. Some
 * goods stand below their minimum, such as mozzarella with 18.5 of 25, others above it.
 */
export const shelves: Shelf[] = [
  shelf('Nabiał i sery', '#3b82f6', 'Latteria Sery Włoskie S.C.', 5, [
    ['Mozzarella fior di latte', 'kg', 18.5, 25, 24.9],
    ['Burrata 125 g', 'szt', 31, 24, 9.4],
    ['Parmezan 24 mies.', 'kg', 6.2, 4, 68],
    ['Mascarpone', 'kg', 2.4, 3, 21.5],
    ['Śmietana 30%', 'l', -1.5, 6, 11.2],
    ['Masło 82%', 'kg', 7, 5, 34.5],
  ]),
  shelf('Wędliny', '#ef4444', 'Latteria Sery Włoskie S.C.', 5, [
    ['Salami piccante', 'kg', 3.9, 3, 74.5],
    ['Szynka parmeńska 18 mies.', 'kg', 0.8, 2.5, 118],
  ]),
  shelf('Mąka i suche', '#eab308', 'Młyn Podlaski Sp. z o.o.', 5, [
    ['Mąka typ 00', 'kg', 162, 100, 3.6],
    ['Pomidory pelati', 'kg', 61.5, 40, 7.8],
    ['Tagliatelle', 'kg', 9.5, 10, 12.4],
    ['Rigatoni', 'kg', 14, 8, 11.9],
  ]),
  shelf('Warzywa', '#22c55e', 'Zieleniak Hurt Warzyw Anna Kos', 5, [
    ['Rukola', 'kg', 1.1, 1, 28],
    ['Pieczarki', 'kg', 4.6, 3, 11],
  ]),
  shelf('Napoje', '#14b8a6', 'Gazela Napoje Sp. z o.o.', 23, [
    ['Cola 0,33 l', 'szt', 96, 48, 2.1],
    ['Woda gazowana 0,5 l', 'szt', 70, 48, 1.6],
    ['Woda niegazowana 0,5 l', 'szt', 41, 48, 1.5],
    ['IPA 0,5 l', 'szt', 38, 20, 6.8],
    ['Pszeniczne 0,5 l', 'szt', 29, 20, 6.2],
    ['Kawa ziarnista', 'kg', 7.4, 4, 82],
  ]),
  shelf(null, undefined, 'Gazela Napoje Sp. z o.o.', 23, [
    ['Serwetki', 'op', 22, 10, 6.9],
    ['Karton na pizzę 33 cm', 'szt', 340, undefined, 0.9],
  ]),
]

/** What a sale takes: the stock product, a dish or all of a category, its variant if only one takes that much, the amount. */
export const recipes: { stock: string; dish: string; variant?: string; quantity: number }[] = [
  { stock: 'Mąka typ 00', dish: 'Pizza', variant: '32 cm', quantity: 0.16 },
  { stock: 'Mąka typ 00', dish: 'Pizza', variant: '42 cm', quantity: 0.27 },
  { stock: 'Pomidory pelati', dish: 'Pizza', variant: '32 cm', quantity: 0.08 },
  { stock: 'Pomidory pelati', dish: 'Pizza', variant: '42 cm', quantity: 0.13 },
  ...['Margherita', 'Diavola', 'Capricciosa', 'Prosciutto e funghi', 'Parma i rukola'].flatMap((dish) => [
    { stock: 'Mozzarella fior di latte', dish, variant: '32 cm', quantity: 0.12 },
    { stock: 'Mozzarella fior di latte', dish, variant: '42 cm', quantity: 0.2 },
  ]),
  { stock: 'Salami piccante', dish: 'Diavola', quantity: 0.06 },
  { stock: 'Szynka parmeńska 18 mies.', dish: 'Parma i rukola', quantity: 0.06 },
  { stock: 'Rukola', dish: 'Parma i rukola', quantity: 0.03 },
  { stock: 'Pieczarki', dish: 'Capricciosa', quantity: 0.05 },
  { stock: 'Tagliatelle', dish: 'Makarony', variant: 'Tagliatelle', quantity: 0.12 },
  { stock: 'Rigatoni', dish: 'Makarony', variant: 'Rigatoni', quantity: 0.12 },
  { stock: 'Parmezan 24 mies.', dish: 'Makarony', quantity: 0.02 },
  { stock: 'Śmietana 30%', dish: 'Kurki ze śmietaną', quantity: 0.08 },
  { stock: 'Burrata 125 g', dish: 'Burrata z pomidorami', quantity: 1 },
  { stock: 'Mascarpone', dish: 'Tiramisu', quantity: 0.06 },
  { stock: 'Cola 0,33 l', dish: 'Cola 0,33 l', quantity: 1 },
  { stock: 'Woda gazowana 0,5 l', dish: 'Woda gazowana', quantity: 1 },
  { stock: 'Woda niegazowana 0,5 l', dish: 'Woda niegazowana', quantity: 1 },
  { stock: 'IPA 0,5 l', dish: 'IPA 0,5 l', quantity: 1 },
  { stock: 'Pszeniczne 0,5 l', dish: 'Pszeniczne 0,5 l', quantity: 1 },
  { stock: 'Kawa ziarnista', dish: 'Kawa', quantity: 0.018 },
]
