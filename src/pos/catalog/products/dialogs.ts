import type { ComponentType } from 'react'
import { lazyWithReload } from '@/core/routes'

export interface TabDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  branchId: string
}

export type TabDialog = 'categories' | 'sets' | 'copy' | 'matching'

/**
 * What opens from the tools above the products. A dialog is made when it is first opened and then stays, with what was
 * entered in it.
 */
export const tabDialogs: Record<TabDialog, ComponentType<TabDialogProps>> = {
  categories: lazyWithReload(() => import('../categories/CategoryManagerSheet')),
  sets: lazyWithReload(() => import('../sets/ProductSetsSheet')),
  copy: lazyWithReload(() => import('../copy/POSMenuCopyDialog')),
  matching: lazyWithReload(() => import('../matching/InventoryAutoMatchDialog')),
}
