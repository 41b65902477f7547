/*
 * Describes the dishes of the sample restaurant as plain data. Small helpers work out prices,
 * variants and addons, further ones shape a kind of dish such as a pizza or a coffee, and menuOf
 * puts the lists into categories. Lists that need packaging or deposits are functions of the
 * charges, because the ids are known only after those rows are written; the others are constants.
 * In helpers that take extra fields, these are spread last and replace the defaults. Dish and
 * category names also serve as keys for the code that saves the menu.
 */
import { grossToNet } from '@/core/money'
import type { VatRate } from '../../records/records'
import type { SavedProduct } from '../../records/savedProduct'
import type { Look } from './picture'

/**
 * A product as it is saved, plus what just the sample uses; addMenu takes those fields off before
 * saving.
 */
export interface Dish extends SavedProduct {
  name: string
  /**
   * Colours for the picture, the base first and what lies on it after. Without them no picture is
   * drawn.
   */
  look?: Look
  /** what fills the other half */
  half?: string
  /**
   * Has to be one of the names in the stations of sample.ts, where it is turned into an id.
   */
  station?: 'Pizza' | 'Kuchnia' | 'Bar'
}

export interface MenuCategory {
  name: string
  color: string
  dishes: Dish[]
  /**
   * Categories inside this one; addMenu goes down through them to any depth.
   */
  below?: MenuCategory[]
}

/** What the organisation charges for packaging and containers. */
export interface Charges {
  /**
   * Like the other fields, the id of a saved row and not an amount.
   */
  cup: string
  box: string
  plastic: string
  can: string
  glass: string
}

/**
 * Taken from SavedProduct, so a change to what can be saved shows up here as a type error.
 */
type Variants = NonNullable<SavedProduct['variants']>
type Addons = NonNullable<Variants[number]['addons']>

/**
 * Names and numbers are paired by position; a new allergen needs its number at the same place.
 */
const [gluten, eggs, fish, milk, nuts, celery, sulphites] = [1, 3, 4, 7, 8, 9, 12]
/**
 * What each picture starts from. This glass is a colour, which is why the functions below that
 * need the deposit of the same name call it bottle.
 */
const [crust, plate, glass] = ['#D8BC93', '#E9E2D4', '#DDE3DC']

/**
 * Works out the net price from the gross one, so the two can't drift apart. To change the price or
 * the rate of a dish, spread a new result over the old one instead of setting a single field.
 */
const priced = (sell_price_gross: number, vat_rate: VatRate = 8) => ({
  sell_price_gross,
  sell_price_net: grossToNet(sell_price_gross, vat_rate),
  vat_rate,
})
/**
 * For dishes whose price comes from a variant, from the weight or from the till. It leaves
 * vat_rate alone, so a rate set before it stays.
 */
const unpriced = { sell_price_gross: null, sell_price_net: null }

/** Top-level variants, each with its own price. */
const choice = (prices: Record<string, number>, vat: VatRate = 8, more: Partial<Variants[number]> = {}): Variants =>
  Object.entries(prices).map(([name, price]) => ({ name, ...priced(price, vat), price_type: 'replacement', ...more }))

/**
 * An addon that can be taken once unless told otherwise. The rate comes last, so a caller who
 * changes just that passes an empty object before it.
 */
const extra = (name: string, price: number, more: Partial<Addons[number]> = {}, vat: VatRate = 8) => ({
  name,
  ...priced(price, vat),
  max_quantity: 1,
  ...more,
})

// ── Pizza ──────────────────────────────────────────────────────────────────────────────────────────────────

const onPizza = (): Addons => [
  extra('Burrata', 12),
  extra('Mozzarella', 7, { max_quantity: 2 }),
  extra('Szynka parmeńska', 11),
  extra('Salami piccante', 8, { max_quantity: 2 }),
  extra('Pieczarki', 5),
  extra('Oliwki', 5),
  extra('Rukola', 5),
  extra('Ciasto bezglutenowe', 9),
  extra('Bez cebuli', 0),
  extra('Mocno wypieczona', 0),
]

/**
 * The large size costs 16 more: Margherita is 34 at 32 cm and 50 at 42 cm. Allergens that are
 * passed in replace the usual gluten and milk instead of adding to them.
 */
function pizza(name: string, price: number, description: string, look: string[], allergens = [gluten, milk]): Dish {
  // The order matters: the index of a size is also the number of free sauces, 0 for the small one
  // and 1 for the large.
  const sizes = choice({ '32 cm': price, '42 cm': price + 16 })
  return {
    name,
    description,
    vat_rate: 8,
    ...unpriced,
    allergens,
    look: [crust, ...look] as Look,
    station: 'Pizza',
    variants: sizes.map((size, index) => ({
      ...size,
      // a sauce comes with the large one
      addons: [...onPizza(), extra('Sos czosnkowy', 5, { max_quantity: 4, free_quantity: index })],
    })),
  }
}

/**
 * Each of the six can come first, followed by any of the other five, which makes 30 pairs.
 */
const halves = ['Margherita', 'Diavola', 'Capricciosa', 'Quattro formaggi', 'Warzywa z grilla', 'Parma i rukola']
/**
 * Costs 3 more on whichever side it is. Margherita first gives 46 + 3 = 49, and Parma first gives
 * 49 + 0 = 49, so the order in which the guest names them doesn't change the price.
 */
const dearer = 'Parma i rukola'
/**
 * The receipt marks each half with ½. The rate is a constant type, as a plain number wouldn't fit
 * VatRate.
 */
const half = (name: string) => ({ name, receipt_name: `½ ${name}`, vat_rate: 8 as const })

/** The guest names one half, then the other. */
const halfAndHalf: Dish = {
  name: 'Pół na pół',
  description: 'Dwie pizze na jednym cieście, 32 cm',
  vat_rate: 8,
  ...unpriced,
  allergens: [gluten, milk],
  look: [crust, '#C4694B'],
  half: '#7D8F52',
  station: 'Pizza',
  variants: halves.map((first) => ({
    ...half(first),
    ...priced(first === dearer ? 49 : 46),
    price_type: 'replacement',
    variants: halves
      .filter((second) => second !== first)
      .map((second) => ({ ...half(second), ...priced(second === dearer ? 3 : 0), price_type: 'additive' })),
  })),
}

/**
 * The order here becomes the order on the till. The lunch set finds Margherita, Marinara and
 * Warzywa z grilla by these names, so renaming one means changing addLunch too.
 */
const pizzas: Dish[] = [
  pizza('Margherita', 34, 'Pomidory, fior di latte, bazylia', ['#C4694B', '#F1E2C3', '#5E7A3C']),
  pizza('Marinara', 29, 'Pomidory, czosnek, oregano, oliwa', ['#B5583E', '#E8D9AE', '#6B7F45'], [gluten]),
  pizza('Diavola', 43, 'Pomidory, mozzarella, salami piccante, chili', ['#B4583E', '#8C2F22', '#F0DDBB']),
  pizza('Capricciosa', 42, 'Pomidory, mozzarella, szynka, pieczarki, karczochy', [
    '#C08A57',
    '#E9D6B2',
    '#B9736A',
    '#6E7B48',
  ]),
  pizza('Quattro formaggi', 45, 'Mozzarella, gorgonzola, taleggio, parmezan', ['#EFDDB2', '#F8EFD6', '#A9B29A']),
  pizza('Prosciutto e funghi', 42, 'Pomidory, mozzarella, szynka, pieczarki', ['#C9805F', '#DDA79A', '#EADBC0']),
  pizza('Parma i rukola', 48, 'Pomidory, mozzarella, szynka parmeńska, rukola, parmezan', [
    '#C4694B',
    '#6F8746',
    '#C98378',
    '#F3E8CB',
  ]),
  pizza('Wiejska z kiełbasą', 41, 'Pomidory, mozzarella, kiełbasa wiejska, cebula, ogórek', [
    '#B9704A',
    '#8B4A2E',
    '#EBDCC0',
    '#7C8B4A',
  ]),
  pizza(
    'Tuńczyk i czerwona cebula',
    42,
    'Pomidory, mozzarella, tuńczyk, czerwona cebula, kapary',
    ['#C9816B', '#D9C2B4', '#8E5468', '#5E6B3A'],
    [gluten, milk, fish],
  ),
  {
    ...pizza('Salsiccia i friarielli', 46, 'Mozzarella wędzona, salsiccia, friarielli', [
      '#E6D2A4',
      '#8E5A3C',
      '#55703A',
    ]),
    is_active: false,
  },
  pizza('Warzywa z grilla', 39, 'Pomidory, mozzarella, cukinia, bakłażan, papryka', [
    '#C4694B',
    '#93994F',
    '#D9A23E',
    '#5B3D46',
  ]),
  pizza(
    'Gruszka i gorgonzola',
    46,
    'Mozzarella, gorgonzola, gruszka, orzechy włoskie, miód',
    ['#EBDDB6', '#F6F0D2', '#9C7A4C'],
    [gluten, milk, nuts],
  ),
  pizza('Calzone', 44, 'Zawijana: ricotta, szynka, mozzarella, pomidory', ['#E2C598', '#D3AC76']),
  pizza('Bianca z ziemniakiem', 38, 'Mozzarella, ziemniaki, rozmaryn, oliwa truflowa', [
    '#F0E6C9',
    '#E6CD8F',
    '#6B7F45',
  ]),
  pizza('Kurki i tymianek', 49, 'Mozzarella, kurki z masłem, tymianek, pecorino', ['#EAD9AE', '#D6942C', '#6B7F45']),
  halfAndHalf,
  {
    name: 'Dla dzieci 24 cm',
    description: 'Pomidory i mozzarella, pokrojona',
    ...priced(26),
    allergens: [gluten, milk],
    look: [crust, '#C4694B', '#F1E2C3'],
    station: 'Pizza',
  },
  {
    name: 'Focaccia z rozmarynem',
    ...priced(18),
    allergens: [gluten],
    look: [crust, '#E5CCA2', '#D9B97F', '#6B7F45'],
    station: 'Pizza',
  },
  { name: 'Sos czosnkowy', ...priced(5), allergens: [eggs, milk] },
  { name: 'Dodatkowy składnik', ...priced(6) },
]

// ── Kitchen ────────────────────────────────────────────────────────────────────────────────────────────────

const dish = (name: string, price: number, look: string[], allergens: number[], more: Partial<Dish> = {}): Dish => ({
  name,
  ...priced(price),
  allergens,
  look: [plate, ...look] as Look,
  station: 'Kuchnia',
  ...more,
})

/** The guest has to say which kind; it costs the same but for one without gluten. */
const pasta = (name: string, price: number, look: string[], allergens = [gluten, eggs, milk]) =>
  dish(name, price, look, allergens, {
    ...unpriced,
    variants: choice({ Tagliatelle: price, Rigatoni: price, 'Penne bezglutenowe': price + 4 }, 8, {
      addons: [
        extra('Parmezan', 4, { free_quantity: 1, max_quantity: 3 }),
        extra('Kurczak', 9),
        extra('Bez czosnku', 0),
      ],
    }),
  })

/**
 * The gluten-free kind adds 4, so Cacio e pepe costs 38 or 42. Lasagne is made with dish instead:
 * one price and no kind to choose.
 */
const pastas = [
  pasta('Cacio e pepe', 38, ['#EEDDA9', '#F7EBC6', '#4A443B']),
  pasta('Carbonara', 42, ['#F0D98F', '#F8ECC4', '#B4685A']),
  pasta('Ragù bolońskie', 44, ['#E3BE7C', '#9B4430', '#F3E7C6'], [gluten, eggs, milk, celery]),
  pasta('Pesto i fasolka', 39, ['#8FA257', '#5E7A3C', '#EFE3BE'], [gluten, eggs, milk, nuts]),
  pasta('Kurki ze śmietaną', 49, ['#EBD6A0', '#D6942C', '#6B7F45']),
  dish('Lasagne', 43, ['#C26A45', '#EBCF95', '#F6E9CB'], [gluten, eggs, milk, celery]),
]

/**
 * Deska przystawek has a single variant, Standard, which carries both the price and the addons.
 * Antipasti z lady is sold by weight: its price of 0 is replaced by null, and price_per_kg counts
 * instead.
 */
const starters = [
  dish('Deska przystawek', 49, ['#C9A876', '#B4685A', '#F3E7C6', '#5E6B3A'], [milk, nuts, sulphites], {
    ...unpriced,
    description: 'Wędliny, sery, warzywa z pieca, na dwie osoby',
    variants: choice({ Standard: 49 }, 8, {
      // bread is asked for each time; the first basket is free
      addons: [
        extra('Koszyk pieczywa', 6, { is_required: true, free_quantity: 1, max_quantity: 4 }),
        extra('Oliwa z oliwek', 4),
      ],
    }),
  }),
  dish('Burrata z pomidorami', 36, ['#C4523A', '#F8F3E6', '#5E7A3C'], [milk]),
  dish('Carpaccio z wołowiny', 42, ['#9B3B34', '#F3E8CB', '#6F8746'], [milk]),
  dish('Bruschetta', 24, ['#D8B27A', '#C4523A', '#5E7A3C'], [gluten]),
  dish('Krem z pomidorów', 22, ['#C9573A', '#F3E7D2', '#5E7A3C'], [milk, celery]),
  dish('Oliwki marynowane', 16, ['#B7B07A', '#6E7A3A', '#3F3A46'], [sulphites]),
  dish('Antipasti z lady', 0, ['#C7A65E', '#8E5468', '#93994F', '#C4523A'], [milk, sulphites], {
    ...unpriced,
    pricing_mode: 'weight_based',
    price_per_kg: 89,
  }),
]

/**
 * Each salad comes in two variants at one price. The index tells them apart, 0 for eating in and 1
 * for taking away, so swapping the two names would put the box on the wrong one.
 */
const salads = ({ box }: Charges) => {
  const salad = (name: string, price: number, look: string[], allergens: number[]) =>
    dish(name, price, look, allergens, {
      ...unpriced,
      variants: choice({ 'Na miejscu': price, 'Na wynos': price }).map((place, away) => ({
        ...place,
        include_in_receipt: Boolean(away),
        addons: [extra('Kurczak', 9), extra('Awokado', 7), extra('Bez cebuli', 0)],
        sup_links: away ? [{ sup_packaging_id: box, quantity: 1, is_optional: true }] : [],
      })),
    })
  return [
    salad('Cezar', 36, ['#9DB062', '#F3E7C6', '#C99A5B'], [gluten, eggs, fish, milk]),
    salad('Caprese', 33, ['#F6F0E2', '#C4523A', '#5E7A3C'], [milk]),
    salad('Rukola, gruszka, parmezan', 34, ['#6F8746', '#EFE6B8', '#9C7A4C'], [milk, nuts]),
    salad('Tuńczyk i fasola', 38, ['#A9B26B', '#C9A08C', '#F0E6CE'], [fish]),
  ]
}

/**
 * Each price is for the whole portion and not for one more scoop: three cost 21, not 24.
 */
const scoops = choice({ '1 gałka': 8, '2 gałki': 15, '3 gałki': 21 }, 8, {
  addons: [extra('Polewa czekoladowa', 3), extra('Orzechy', 3), extra('Bita śmietana', 4)],
})

/**
 * Lody is given 8, but unpriced clears it and the scoops set the price. Panna cotta and Tiramisu
 * are also looked up by name for the lunch set.
 */
const desserts = [
  dish('Tiramisu', 24, ['#8A5A3C', '#F3E7D2', '#5B3A28'], [gluten, eggs, milk]),
  dish('Panna cotta', 21, ['#FAF4E8', '#B03A48'], [milk]),
  dish('Cannoli pistacjowe', 19, ['#D2A468', '#F6EEDC', '#9DB062'], [gluten, milk, nuts]),
  dish('Sernik z ricotty', 22, ['#F2DFAE', '#D8A94E'], [gluten, eggs, milk]),
  dish('Lody', 8, ['#F6E3C8', '#C98378', '#8A5A3C'], [milk, eggs], { ...unpriced, variants: scoops }),
]

// ── Bar ────────────────────────────────────────────────────────────────────────────────────────────────────

const drink = (name: string, price: number, colour: string, more: Partial<Dish> = {}): Dish => ({
  name,
  ...priced(price, 23),
  look: [glass, colour],
  station: 'Bar',
  ...more,
})
/**
 * A drink in several sizes. The 0 is just a filler that unpriced clears, while the rate of 23 set
 * by drink remains and is the same one the sizes get.
 */
const several = (name: string, colour: string, prices: Record<string, number>, more: Partial<Variants[number]> = {}) =>
  drink(name, 0, colour, { ...unpriced, variants: choice(prices, 23, more) })
/**
 * Gives an object to spread into a drink, or to pass as its extra fields when there are no others.
 */
const bottled = (deposit_type_id: string) => ({ deposit_links: [{ deposit_type_id }] })

/**
 * Orange juice replaces the usual 23 with a rate of 8. It spreads a whole new price, so the net
 * amount is worked out again as well.
 */
const drinks = ({ plastic, can, glass: bottle }: Charges): Dish[] => [
  drink('Woda gazowana', 9, '#CFDFE2', bottled(plastic)),
  drink('Woda niegazowana', 9, '#DCE7E8', bottled(plastic)),
  drink('Lemoniada malinowa', 16, '#C8566A'),
  drink('Lemoniada cytrynowa', 16, '#E9D56B'),
  drink('Cola 0,33 l', 10, '#4A2A22', bottled(can)),
  drink('Tonik 0,2 l', 11, '#E4EAE2', bottled(bottle)),
  drink('Sok z pomarańczy', 18, '#EBA23A', { ...priced(18, 8) }),
  drink('Kompot z rabarbaru', 12, '#D98C8C'),
]

/**
 * Beer from the tap has two sizes and no deposit, while the bottled ones have one price and a
 * deposit on the bottle.
 */
const beers = ({ glass: bottle }: Charges) => [
  several('Pils z beczki', '#E3B040', { '0,3 l': 13, '0,5 l': 17 }),
  drink('IPA 0,5 l', 19, '#C9812C', { ...bottled(bottle), allergens: [gluten] }),
  drink('Pszeniczne 0,5 l', 18, '#E8C15E', { ...bottled(bottle), allergens: [gluten] }),
  drink('Bezalkoholowe 0,5 l', 15, '#EBCB72', { ...bottled(bottle), allergens: [gluten] }),
]

/**
 * Glass, carafe and bottle are variants with prices of their own, not multiples of one another:
 * 19, 56 and 82 for the still wines.
 */
const wines = [
  several('Wino białe', '#E8DB9A', { Kieliszek: 19, 'Karafka 0,5 l': 56, Butelka: 82 }),
  several('Wino czerwone', '#7A2136', { Kieliszek: 19, 'Karafka 0,5 l': 56, Butelka: 82 }),
  several('Prosecco', '#F0E3A6', { Kieliszek: 22, Butelka: 98 }),
  drink('Aperol spritz', 29, '#E0702E', { allergens: [sulphites] }),
  drink('Limoncello', 14, '#F0DD58'),
]

/**
 * Works as the salads do, with a cup in place of the box. The cup is optional and goes just with
 * the variant for taking away.
 */
const coffees = ({ cup }: Charges) => {
  const coffee = (name: string, price: number, colour: string, allergens: number[] = []) =>
    drink(name, 0, colour, {
      ...unpriced,
      allergens,
      variants: choice({ 'Na miejscu': price, 'Na wynos': price }, 23).map((place, away) => ({
        ...place,
        include_in_receipt: Boolean(away),
        addons: [
          extra('Mleko owsiane', 3, {}, 23),
          extra('Syrop waniliowy', 3, {}, 23),
          extra('Bezkofeinowa', 0, {}, 23),
        ],
        sup_links: away ? [{ sup_packaging_id: cup, quantity: 1, is_optional: true }] : [],
      })),
    })
  // Both espressos and the tea are plain drinks with one price, so they have no variant for taking
  // away, no addons and no cup.
  return [
    drink('Espresso', 9, '#3E2417'),
    drink('Espresso doppio', 12, '#3E2417'),
    coffee('Americano', 11, '#4F3020'),
    coffee('Cappuccino', 14, '#D9B48C', [milk]),
    coffee('Flat white', 16, '#C99E74', [milk]),
    coffee('Latte', 16, '#E3C8A6', [milk]),
    drink('Herbata', 13, '#B5732E'),
  ]
}

// ── What the till sells besides ────────────────────────────────────────────────────────────────────────────

const others: Dish[] = [
  { name: 'Danie spoza karty', product_type: 'manual_price', ...unpriced, vat_rate: 8 },
  { name: 'Bon podarunkowy', product_type: 'manual_price', ...unpriced, vat_rate: -2 },
  { name: 'Karton na wynos', ...priced(2, 23) },
  { name: 'Kubek zwrotny', product_type: 'deposit', ...priced(10, -2) },
  { name: 'Posiłek pracownika', product_type: 'internal_use', ...priced(0) },
]

/**
 * The order of the categories is the order shown. Piwo i wino has no dishes itself and just holds
 * two categories. Zestawy is empty here, but has to stay under this name, as addLunch puts its set
 * there.
 */
export const menuOf = (charges: Charges): MenuCategory[] => [
  { name: 'Pizza', color: '#c4694b', dishes: pizzas },
  { name: 'Makarony', color: '#d9a23e', dishes: pastas },
  { name: 'Przystawki', color: '#8b5e3c', dishes: starters },
  { name: 'Sałatki', color: '#6f8746', dishes: salads(charges) },
  { name: 'Desery', color: '#b4788a', dishes: desserts },
  { name: 'Napoje', color: '#5f93a3', dishes: drinks(charges) },
  {
    name: 'Piwo i wino',
    color: '#7a2136',
    dishes: [],
    below: [
      { name: 'Piwo', color: '#d39a2f', dishes: beers(charges) },
      { name: 'Wino i koktajle', color: '#7a2136', dishes: wines },
    ],
  },
  { name: 'Kawa', color: '#5b3a28', dishes: coffees(charges) },
  { name: 'Zestawy', color: '#2b5934', dishes: [] },
  { name: 'Inne', color: '#8a8478', dishes: others },
]
