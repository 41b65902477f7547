import type { ComponentType } from 'react'

export interface TabDialogProps {
  open: boolean
  onOpenChange: (open: boolean) => void
  branchId: string
}

export type TabDialog = 'categories' | 'sets' | 'copy' | 'matching'

/**
 * What opens from the tools above the products, each by `lazyWithReload`. A tool shows as soon as its dialog stands here; a
 * dialog is made when it is first opened and then stays.
 */
export const tabDialogs: Partial<Record<TabDialog, ComponentType<TabDialogProps>>> = {}
