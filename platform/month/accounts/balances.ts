import type { World } from '../world'
import { checkCash } from './cash'
import { checkShelves } from './stock'

/** What lies in drawers and on shelves; asked every evening, so that a difference names its day. */
export async function checkBalances(world: World): Promise<void> {
  const { books, company, cafe, tills } = world
  // what a till without a network has sold, nobody else knows yet
  if (Object.values(tills).some((till) => !till.isOnline)) return
  for (const { branch } of Object.values(tills)) await checkShelves(books, company.owner, branch.name, branch.id)
  await checkShelves(books, cafe.owner, 'Pod Lipą', cafe.branch)
  await checkCash(world)
}
