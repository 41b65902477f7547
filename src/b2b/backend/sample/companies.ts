/*
 * Sets up the companies that the sample trades with and keeps track of their product ids. Opening
 * a company creates an account, an organization and its branch; stocking it then writes categories
 * and products and notes each id under branch and name. Later steps find a product again by that
 * same key. The sample's own company is not opened here but wrapped in the same shape, with its
 * existing products read from the database.
 */
import { addAccount } from '#backend/auth/accounts'
import { hashPassword } from '#backend/auth/secrets'
import type { Sample } from '#backend/sample/sample'

export interface Company {
  organization: string
  /**
   * At least one branch is part of the type, so branches[0] needs no check where it serves as a
   * default.
   */
  branches: [string, ...string[]]
  /** what it keeps, by branch and name */
  products: Map<string, string>
}

export interface Goods {
  category: string
  color?: string
  vat: number
  /**
   * Stock, cost and price are all plain numbers, so the compiler does not notice a swap.
   * Mozzarella has 640 kg, bought at 17.2 and sold at 24.9.
   */
  products: [name: string, unit: string, stock: number, cost: number, price: number][]
}

/**
 * The key must be built exactly as where the map is filled. A product that the branch does not
 * keep gives undefined.
 */
export const productOf = ({ products, branches }: Company, name: string, branch = branches[0]) =>
  products.get(`${branch} ${name}`)

/** Somebody else's company on the same server, with a person who signs in there. */
async function openCompany(sample: Sample, word: string, person: object, company: object): Promise<Company> {
  const { run, people, password } = sample
  const { email, name, position } = person as { email: string; name: string; position: string }
  const passwordHash = await hashPassword(password)
  // The word becomes the key in the shared people, by which later steps name this person. Everyone
  // opened here gets the sample's one password.
  people[word] = (await addAccount(run, { email, passwordHash, confirmed: true, fullName: name }))!
  const [made] = await run<{ id: string }>('select open_organization($1, $2) as id', [people[word], company])
  await run('update profiles set position = $2 where id = $1', [people[word], position])
  const branches = await run<{ id: string }>('select id from branches where organization_id = $1', [made!.id])
  // Opening the organization must have created a branch, or this throws. The map starts empty and
  // addGoods fills it.
  return { organization: made!.id, branches: [branches[0]!.id], products: new Map() }
}

/**
 * The share scales the stock and leaves the prices alone. With 0.1, 48 kg of sauce become 4.8 and
 * are rounded to 5, and 14 trays of tiramisu become 1.
 */
export async function addGoods({ insert }: Sample, company: Company, branch_id: string, shelves: Goods[], share = 1) {
  const place = { organization_id: company.organization, branch_id }
  for (const [sort_order, { category, color, vat, products }] of shelves.entries()) {
    // Categories go in one at a time because the products of each need its id.
    const [category_id] = await insert('inventory_categories', [{ ...place, name: category, color, sort_order }])
    const ids = await insert(
      'inventory_products',
      products.map(([name, unit, stock, cost, price]) => ({
        ...place,
        category_id,
        name,
        unit,
        current_quantity: Math.round(stock * share),
        last_purchase_price: cost,
        average_purchase_price: cost,
        sell_price_net: price,
        purchase_vat_rate: vat,
        vat_rate: vat,
      })),
    )
    // Names and ids are matched by position, so insert has to return the ids in the order of its
    // rows.
    products.forEach(([name], index) => company.products.set(`${branch_id} ${name}`, ids[index]!))
  }
}

const cheeses: Goods[] = [
  {
    category: 'Sery',
    color: '#3b82f6',
    vat: 5,
    products: [
      ['Mozzarella fior di latte', 'kg', 640, 17.2, 24.9],
      ['Burrata 125 g', 'szt', 420, 6.1, 9.4],
      ['Parmezan 24 mies.', 'kg', 180, 49, 68],
      ['Mascarpone', 'kg', 95, 14.8, 21.5],
    ],
  },
  { category: 'Masło i śmietana', color: '#eab308', vat: 5, products: [['Masło 82%', 'kg', 130, 26, 34.5]] },
]

const ownKitchen: Goods[] = [
  {
    category: 'Z własnej kuchni',
    color: '#f97316',
    vat: 5,
    products: [
      ['Ciasto na pizzę 250 g', 'szt', 260, 0.95, 2.4],
      ['Sos pomidorowy', 'kg', 48, 8.2, 16],
      ['Focaccia', 'szt', 64, 3.1, 9],
      ['Tiramisu, blacha', 'szt', 14, 41, 98],
    ],
  },
]

/**
 * The costs are the own company's prices less the 5 percent of the cafe's offer: 98 becomes 93.1
 * and 9 becomes 8.55.
 */
const cakes: Goods[] = [
  {
    category: 'Witryna',
    vat: 5,
    products: [
      ['Tiramisu, blacha', 'szt', 1, 93.1, 0],
      ['Focaccia', 'szt', 6, 8.55, 0],
    ],
  },
]

/** A supplier, a customer, and somebody who would like to become one. */
export async function addCompanies(sample: Sample) {
  const { run, branches, organization } = sample
  const dairy = await openCompany(
    sample,
    'dairy',
    { email: 'renata@latteria.example', name: 'Renata Lis', position: 'właścicielka, Latteria (dostawca)' },
    {
      organization_name: 'Latteria Sery Włoskie S.C.',
      nip: '1130048483',
      address: 'ul. Grochowska 207',
      city: 'Warszawa',
      postal_code: '04-077',
    },
  )
  await addGoods(sample, dairy, dairy.branches[0], cheeses)
  const cafe = await openCompany(
    sample,
    'cafe',
    { email: 'ewa@motyl.example', name: 'Ewa Motyl', position: 'właścicielka, Kawiarnia Motyl (odbiorca)' },
    {
      organization_name: 'Kawiarnia Motyl',
      nip: '5253117723',
      address: 'ul. Próżna 7',
      city: 'Warszawa',
      postal_code: '00-107',
    },
  )
  await addGoods(sample, cafe, cafe.branches[0], cakes)
  const bakery = await openCompany(
    sample,
    'bakery',
    { email: 'pawel@zakwas.example', name: 'Paweł Dudek', position: 'właściciel, Piekarnia Zakwas' },
    {
      organization_name: 'Piekarnia Zakwas',
      nip: '1182104437',
      address: 'ul. Młynarska 31',
      city: 'Warszawa',
      postal_code: '01-171',
    },
  )

  const own: Company = { organization, branches, products: new Map() }
  const stock = await run<{ id: string; name: string; branch_id: string }>(
    'select id, name, branch_id from inventory_products where organization_id = $1',
    [organization],
  )
  // Products from the warehouse sample become findable in the same way as the goods added next. A
  // name that occurs in both for one branch would end up with the later id.
  for (const { id, name, branch_id } of stock) own.products.set(`${branch_id} ${name}`, id)
  await addGoods(sample, own, branches[0], ownKitchen)
  // The second branch gets the same goods with a tenth of the stock, so both branches know every
  // product of the own kitchen.
  await addGoods(sample, own, branches[1], ownKitchen, 0.1)
  return { own, dairy, cafe, bakery }
}
