import { serverFunction } from '#backend/functions/serverFunction'
import type { OnlineWay } from '../../serverFunctions'
import { accountOfBranch } from '../payments/accounts'
import { findWays, usualWays } from '../payments/montonio'

const FRESH_MS = 10 * 60_000
const known = new Map<string, { ways: Promise<OnlineWay[] | null>; until: number }>()

/** Only one provider has to be told beforehand how a guest pays. Many guests ask, and the answer seldom changes. */
export default serverFunction<{ branch_id: string }, { ways: OnlineWay[] }>(async ({ branch_id }, { backend }) => {
  const account = await accountOfBranch(backend, 'montonio', String(branch_id))
  if (!account) return { ways: [] }
  const key = `${account.id} ${account.isTest}`
  let found = known.get(key)
  if (!found || found.until < Date.now()) {
    found = { ways: findWays(backend, account), until: Date.now() + FRESH_MS }
    known.set(key, found)
  }
  const ways = await found.ways
  if (!ways) known.delete(key)
  return { ways: ways ?? usualWays }
})
