import { asService } from '#backend/auth/accounts'
import type { Backend } from '#backend/backend'
import type { DirectPlatform } from '../../serverFunctions'
import { isSold } from '../menu/content'
import { adapters } from '../platforms'
import type { Request } from '../platforms/adapter'
import { isReachable, reach } from '../platforms/reach'

interface Shop {
  account: string
  platform: DirectPlatform
  store: string
}

/** Says something to each of these shops; gives the platforms that did not take it. */
async function tellEach(backend: Backend, letters: [Shop, Request][]): Promise<string[]> {
  const answers = await Promise.all(
    letters
      .filter(([{ platform }]) => isReachable(backend, platform))
      .map(async ([{ account, platform }, request]) => {
        const answer = await reach(backend, platform, account, request)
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
    `select id as account, platform, store_id as store from delivery_accounts
     where branch_id = $1 and is_active and refused_at is null`,
    [branch],
  )
  const end = isPaused ? new Date(until ?? Date.now() + LONGEST_PAUSE_MS) : null
  const deaf = await tellEach(
    backend,
    shops.flatMap((shop) => {
      const request = adapters[shop.platform].pause?.(shop.store, end)
      return request ? [[shop, request] as [Shop, Request]] : []
    }),
  )
  const told = shops.filter(({ platform }) => !deaf.includes(adapters[platform].name)).map(({ account }) => account)
  await asService(backend)('update delivery_accounts set paused_until = $2 where id = any ($1)', [
    told,
    end?.toISOString() ?? null,
  ])
  return deaf
}

const mapped = {
  wolt: ['wolt_product_mappings', 'wolt_credentials_id', 'wolt_item_id'],
  glovo: ['glovo_product_mappings', 'glovo_credentials_id', 'glovo_product_id'],
} as const

/** The same platforms sell a dish as long as the till does, as far as they know it by a name of the till's. */
export async function followTillInShops(
  backend: Backend,
  branch: string,
  what: 'product' | 'variant',
  id: string,
): Promise<string[]> {
  const run = asService(backend)
  const letters = await Promise.all(
    (Object.keys(mapped) as (keyof typeof mapped)[]).map(async (platform) => {
      const [table, account, key] = mapped[platform]
      const dishes = await run<Shop & { key: string; is_sold: boolean }>(
        `select account.id as account, account.platform, store_id as store, known.${key} as key, ${isSold} as is_sold
         from delivery_accounts account join ${table} known on known.${account} = account.id and known.is_active
         join pos_products product on product.id = known.pos_product_id
         left join pos_product_variants variant on variant.id = known.pos_variant_id
         where account.branch_id = $1 and account.is_active and refused_at is null and known.pos_${what}_id = $2`,
        [branch, id],
      )
      return dishes.flatMap((dish) => {
        const request = adapters[platform].sell?.(dish.store, dish.key, dish.is_sold)
        return request ? [[dish, request] as [Shop, Request]] : []
      })
    }),
  )
  return tellEach(backend, letters.flat())
}
