import { useQuery } from '@tanstack/react-query'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchAllPages } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { SuggestInput } from '@/core/ui'

const load = (organizationId: string) =>
  fetchAllPages((from, to) =>
    backendClient
      .from('inventory_products')
      .select(['id', 'name', 'unit'])
      .eq('organization_id', organizationId)
      .eq('is_active', true)
      .order('name')
      .order('id')
      .range(from, to),
  )
type StockProduct = Awaited<ReturnType<typeof load>>[number]

/** The name of a product: one of the stock's, or any other. */
export function InventoryProductCombobox({
  onProductSelect,
  ...field
}: {
  value: string | null
  onValueChange: (name: string) => void
  onProductSelect?: (product: StockProduct) => void
  name?: string
  placeholder?: string
  'aria-label'?: string
  onBlur?: () => void
  disabled?: boolean
  className?: string
}) {
  const { t } = useLanguage()
  const organizationId = useOrganization().currentOrganization?.id
  const [asked, setAsked] = useState(false)
  const { data: products = [] } = useQuery({
    queryKey: ['haccp-stock-products', organizationId],
    queryFn: () => load(organizationId!),
    enabled: Boolean(asked && organizationId),
    staleTime: 60_000,
  })
  return (
    <SuggestInput
      {...field}
      label={t('haccp.productsFromInventory')}
      suggestions={products.map(({ name, unit }) => ({ text: name, note: unit }))}
      onOpen={() => setAsked(true)}
      onPick={({ text }) => onProductSelect?.(products.find(({ name }) => name === text)!)}
    />
  )
}
