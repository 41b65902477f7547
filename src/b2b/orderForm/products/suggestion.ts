/*
 * Reads what a branch could order and turns a suggestion into the quantity that is offered. A
 * failed read is logged and notified, and callers get whatever data the query holds, possibly
 * undefined, so ordering does not depend on it. offeredQuantity accepts that undefined as well.
 */
import { useQuery } from '@tanstack/react-query'
import { useEffect } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { failureText, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { filledUp } from '../../shared/quantities'
import type { Offer } from './useOffers'

const readSuggestions = async (supplier: string, organization: string, branch: string | null, day: string | null) => {
  const rows = await fetchRows(
    backendClient.call('get_b2b_order_suggestions', {
      p_seller_org_id: supplier,
      p_buyer_org_id: organization,
      p_branch_id: branch,
      p_delivery_date: day,
    }),
  )
  // Keyed by the seller's product id, as offers are; if an id came twice, the later row would win.
  return new Map(rows.map((row) => [row.seller_product_id, row]))
}
export type Suggestions = Awaited<ReturnType<typeof readSuggestions>>
export type Suggestion = Suggestions extends Map<string, infer One> ? One : never

/** What the branch has and could order, by the seller's products. Without it, one orders all the same. */
export function useSuggestions(supplier: string, organization: string, branch: string | null, day: string | null) {
  const { t } = useLanguage()
  const { data, error } = useQuery({
    queryKey: ['b2b-order-suggestions', supplier, organization, branch, day],
    queryFn: () => readSuggestions(supplier, organization, branch, day),
    staleTime: 0,
    refetchOnMount: 'always',
  })
  // In an effect, a failure is announced when it occurs and not again at each drawing.
  useEffect(() => {
    if (!error) return
    console.error('[B2B suggestions] RPC error:', error)
    notify.error(`${t('b2b.suggestionsFailed')}: ${failureText(error)}`)
  }, [error, t])
  return data
}

/** The quantity that is offered: whole units, and whole packages where the product comes in these. */
export function offeredQuantity({ packageSize }: Pick<Offer, 'packageSize'>, suggestion: Suggestion | undefined) {
  // Rounding comes before filling up: 0.4 becomes 0 and offers nothing, even where a package
  // exists.
  const whole = Math.round(suggestion?.suggested_quantity ?? 0)
  return whole > 0 && packageSize ? filledUp(whole, packageSize) : whole
}
