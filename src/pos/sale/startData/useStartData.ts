import { queryOptions, useQuery } from '@tanstack/react-query'
import { useMemo } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization, usePosContext } from '@/core/organisation'
import { fetchData } from '@/core/queries'
import { chargeLinksOf } from '../records/charges'
import type { SaleStartData } from '../records/startData'

const FRESH_MS = 5 * 60_000

const nothing: SaleStartData = {
  categories: [],
  products: [],
  sets: [],
  discounts: [],
  payment_methods: [],
  terminals: [],
  sup_product_links: [],
  sup_variant_links: [],
  deposit_product_links: [],
  deposit_variant_links: [],
}

/** Everything a till needs to sell in a branch. */
export const startDataQuery = (organizationId: string | undefined, branchId: string) =>
  queryOptions({
    queryKey: ['pos-sale-init', branchId],
    queryFn: () => fetchData(backendClient.call('get_pos_sale_init', { p_branch_id: branchId })),
    enabled: Boolean(organizationId && branchId),
    staleTime: FRESH_MS,
  })

/** The chosen branch's start data, empty lists while there are none, and the charges that its products carry. */
export function useStartData() {
  const organizationId = useOrganization().currentOrganization?.id
  const query = useQuery(startDataQuery(organizationId, usePosContext().selectedBranch))
  const data = query.data ?? nothing
  const charges = useMemo(() => chargeLinksOf(data), [data])
  return { data, charges, query }
}
