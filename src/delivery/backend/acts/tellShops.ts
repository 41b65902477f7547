import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { DirectPlatform } from '../../serverFunctions'
import { mappingTables } from '../../bill/mappingTables'
import { isSold } from '../menu/content'
import { adapters } from '../platforms'
import type { Request } from '../platforms/adapter'
import { isReachable, reach } from '../platforms/reach'

interface Shop {
  account: string
  platform: DirectPlatform
  store: string
  /** the platform no longer takes the restaurant's keys */
  is_refused: boolean
}

/** Says something to each of these shops; gives the platforms that did not take it, or cannot be told it from here. */
async function tellEach(backend: Backend, letters: [Shop, Request | undefined][]): Promise<string[]> {
  const answers = await Promise.all(
    letters
      .filter(([{ platform }]) => isReachable(backend, platform))
      .map(async ([{ account, platform, is_refused }, request]) => {
        const answer = request && !is_refused ? await reach(backend, platform, account, request) : null
        return answer && answer.status < 300 ? [] : [adapters[platform].name]
      }),
  )
  return [...new Set(answers.flat())]
}

const LONGEST_PAUSE_MS = 7 * 24 * 3600_000

/** Stops new orders at the platforms to which the branch is linked without the aggregator, or lets them come again. */
export async function pauseShops(
  backend: Backend,
  branch: string,
  { isPaused, until }: { isPaused: boolean; until: string | null },
): Promise<string[]> {
  const shops = await asService(backend)<Shop>(
    `select id as account, platform, store_id as store, refused_at is not null as is_refused from delivery_accounts
     where branch_id = $1 and is_active`,
    [branch],
  )
  const end = isPaused ? new Date(until ?? Date.now() + LONGEST_PAUSE_MS) : null
  const deaf = await tellEach(
    backend,
    shops.map((shop) => [shop, adapters[shop.platform].pause?.(shop.store, end)]),
  )
  const told = shops.filter(({ platform }) => !deaf.includes(adapters[platform].name)).map(({ account }) => account)
  await asService(backend)('update delivery_accounts set paused_until = $2 where id = any ($1)', [
    told,
    end?.toISOString() ?? null,
  ])
  return deaf
}

const direct = ['uber_eats', 'wolt', 'glovo'] satisfies DirectPlatform[]

/** The same platforms sell a dish as long as the till does, as far as they know it by a name of the till's. */
export async function followTillInShops(
  backend: Backend,
  branch: string,
  what: 'product' | 'variant',
  id: string,
): Promise<string[]> {
  const run = asService(backend)
  const letters = await Promise.all(
    direct.map(async (platform) => {
      const [table, account, key] = mappingTables[platform]
      const dishes = await run<Shop & { key: string; is_sold: boolean }>(
        `select account.id as account, account.platform, store_id as store, refused_at is not null as is_refused,
           known.${key} as key, ${isSold} as is_sold
         from delivery_accounts account join ${table} known on known.${account} = account.id and known.is_active
         join pos_products product on product.id = known.pos_product_id
         left join pos_product_variants variant on variant.id = known.pos_variant_id
         where account.branch_id = $1 and account.is_active and known.pos_${what}_id = $2`,
        [branch, id],
      )
      return dishes.map((dish): [Shop, Request | undefined] => [
        dish,
        adapters[platform].sell?.(dish.store, dish.key, dish.is_sold),
      ])
    }),
  )
  return tellEach(backend, letters.flat())
}
