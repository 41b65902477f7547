/*
 * Keeps the editable rows and the stock list in local state and writes single rows to the
 * database. A save or unlink first marks its row busy, then sends the request, changes the rows on
 * success and lastly has other link queries read again. State is changed through updater
 * functions, because rows may be edited while a request runs.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useOrganization } from '@/core/organisation'
import { fetchData } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { addStockProduct, type StockProduct } from '@/warehouse'
import { parseQuantity } from '../products/links/quantity'
import { inventoryLinks, owner } from '../products/links/useLinks'
import { tellFailure } from '../records/changes'
import { type MatchRow, writeQuantity } from './proposals'
import { changeRow, clearRow, giveStock, markSaved } from './rows'

/** The rows of an open table, and what is stored of them. A refusal is said and changes no row. */
export function useMatchRows(branchId: string, proposed: MatchRow[], known: StockProduct[]) {
  const { t } = useLanguage()
  const organization_id = useOrganization().currentOrganization?.id
  const queryClient = useQueryClient()
  // Both states take their argument on the first render only; later proposals reach them just by
  // mounting the table anew.
  const [rows, setRows] = useState(proposed)
  const [stock, setStock] = useState(known)

  // Matches by the first part of the key. The matching query has another key, so rows under edit
  // are not replaced.
  const refresh = () =>
    Promise.all(
      ['product-inventory-links', 'variant-inventory-links'].map((key) =>
        queryClient.invalidateQueries({ queryKey: [key] }),
      ),
    )

  /** A row takes no second press while its first one's work runs, wherever a search has put it by then. */
  const once = (write: (row: MatchRow) => Promise<unknown>) => async (row: MatchRow) => {
    if (row.isBusy) return
    setRows((now) => changeRow(now, row.id, { isBusy: true }))
    await write(row)
    // A write that rejects would skip this and leave the row busy, so `save` and `unlink` catch
    // the failures of their requests.
    setRows((now) => changeRow(now, row.id, { isBusy: false }))
  }

  async function save(row: MatchRow) {
    const { linkType, targetId, inventoryProductId: inventory_product_id, existingLinkId } = row
    if (!inventory_product_id || !organization_id) return
    const deduction_qty = parseQuantity(row.deductionQty)
    // Zero passes; only a negative quantity is refused.
    if (deduction_qty < 0) return notify.error(t('pos.deductionTooSmall'))
    const link = { inventory_product_id, deduction_qty }
    try {
      const links = inventoryLinks(linkType)
      // The returned id goes into the row, so its next save updates the link instead of inserting
      // a second one.
      const { id } = await fetchData(
        (existingLinkId
          ? links.update(link).eq('id', existingLinkId)
          : links.insert({ ...owner(linkType, targetId), ...link, organization_id })
        )
          .select(['id'])
          .single(),
      )
      // `row` is as it was when pressed: if 0.2 was sent and 0.3 typed meanwhile, the row gets the
      // link id but keeps 0.3 as unsaved.
      setRows((now) => markSaved(now, row, id, writeQuantity(deduction_qty)))
      notify.success(t('pos.singleLinkSaved'))
      await refresh()
    } catch (error) {
      tellFailure(error, t('pos.linkExists'))
    }
  }

  async function unlink(row: MatchRow) {
    try {
      // The row must have a stored link. A further component then leaves the table, and clearing
      // its busy mark finds no row to change.
      await fetchData(inventoryLinks(row.linkType).delete().eq('id', row.existingLinkId!))
      setRows((now) => clearRow(now, row))
      notify.success(t('pos.linkDeleted'))
      await refresh()
    } catch (error) {
      tellFailure(error)
    }
  }

  /** Gives whether it was made. */
  async function createStock(madeFor: MatchRow, name: string): Promise<boolean> {
    if (!organization_id) return false
    try {
      const product = await addStockProduct(organization_id, branchId, name)
      setStock((now) => [...now, product])
      // The new product may also fill other rows of that name; these are not stored until each is
      // saved.
      setRows((now) => giveStock(now, madeFor, product))
      notify.success(t('pos.warehouseProductCreated', { name: product.name }))
      await queryClient.invalidateQueries({ queryKey: ['inventory-products-for-pos'] })
      return true
    } catch (error) {
      tellFailure(error)
      return false
    }
  }

  return { rows, setRows, stock, save: once(save), unlink: once(unlink), createStock }
}
export type MatchRows = ReturnType<typeof useMatchRows>
