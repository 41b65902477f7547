import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchAllPages, fetchData } from '@/core/queries'

/** A stock product as other rooms know it. */
export type StockProduct = Pick<Row<'inventory_products'>, 'id' | 'name' | 'unit' | 'branch_id'>

const columns = ['id', 'name', 'unit', 'branch_id'] as const

/** The active stock products of a branch by name, or those of all branches. */
export const fetchStockProducts = (organizationId: string, branchId?: string): Promise<StockProduct[]> =>
  fetchAllPages((from, to) => {
    const active = backendClient
      .from('inventory_products')
      .select(columns)
      .eq('organization_id', organizationId)
      .eq('is_active', true)
    return (branchId ? active.eq('branch_id', branchId) : active).order('name').order('id').range(from, to)
  })

/** Adds a stock product, counted in pieces unless told otherwise, with none in stock. */
export const addStockProduct = (
  organization_id: string,
  branch_id: string,
  name: string,
  unit = 'szt',
  vat_rate: number | null = null,
): Promise<StockProduct> =>
  fetchData(
    backendClient
      .from('inventory_products')
      .insert({
        organization_id,
        branch_id,
        name,
        unit,
        vat_rate,
        purchase_vat_rate: vat_rate,
        current_quantity: 0,
        is_active: true,
      })
      .select(columns)
      .single(),
  )
