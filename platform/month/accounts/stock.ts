import type { Branch } from '../company/branches'
import type { Good } from '../company/menu'
import { given } from '../person'
import type { World } from '../world'

/** What the warehouse lists is what was bought, less what was sold, sent and written off. */
export async function checkStock({ company, books }: World, branch: Branch): Promise<void> {
  const { client } = await company.owner.comesIn()
  const listed = await given(
    client.from('inventory_products').select(['name', 'current_quantity']).eq('branch_id', branch.id).order('name'),
  )
  for (const { name, current_quantity } of listed)
    books.compare(`${branch.name}, ${name} on the shelf`, books.inStock(branch.id, name as Good), current_quantity)
}
