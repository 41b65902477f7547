/*
 * Joins two queries, the prices of another partner and the products of the own branch, into copy
 * candidates. Both wait until a partner is chosen.
 */
import { useQuery } from '@tanstack/react-query'
import { useOrganization } from '@/core/organisation'
import { fetchPrices } from '../../prices/usePrices'
import { useOwnProducts } from '../products/useOwnProducts'
import { copyCandidates } from './candidates'

/** What the prices for another partner would bring to this list. */
export function useCopyCandidates(partnerId: string | null, branchId: string | null, listed: ReadonlySet<string>) {
  const organizationId = useOrganization().currentOrganization?.id
  const products = useOwnProducts(branchId, partnerId !== null)
  const prices = useQuery({
    queryKey: ['partner-price-list', organizationId, partnerId, 'copy'],
    queryFn: () => fetchPrices(organizationId!, partnerId!),
    enabled: Boolean(organizationId && partnerId),
  })
  // The overrides must follow the spread. Data stays undefined until both queries have answered,
  // and an error of either one is passed on.
  return {
    ...prices,
    error: prices.error ?? products.error,
    data: prices.data && products.data && copyCandidates(prices.data, products.data, listed),
  }
}
