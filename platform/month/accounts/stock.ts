import type { Books } from '../books'
import { type Good, goods } from '../company/menu'
import { given, type Person } from '../person'

/** What the warehouse lists is what was bought, less what was sold, sent and written off. */
export async function checkShelves(books: Books, owner: Person, name: string, branch: string): Promise<void> {
  const { client } = await owner.comesIn()
  const listed = await given(
    client.from('inventory_products').select(['name', 'current_quantity']).eq('branch_id', branch),
  )
  books.compareBalances(
    `${name}, on the shelf`,
    (Object.keys(goods) as Good[]).map((good) => [good, books.inStock(branch, good)]),
    listed.map((good) => [good.name, good.current_quantity]),
  )
}
