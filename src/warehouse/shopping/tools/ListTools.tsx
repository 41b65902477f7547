/*
 * Holds the three drawers for work on the whole shopping list: managing categories, copying and
 * resetting. Which one is open is decided by the parent through tool, and since that is a single
 * name or null, two can't be open together. Closing, from a drawer or from a finished form, goes
 * back to the parent as null.
 */
import type { Branch } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent } from '@/core/ui'
import type { ShoppingList } from '../list/sections'
import type { ListWrites } from '../list/useListWrites'
import type { ListPlace } from '../list/useShoppingList'
import { CategoryManager } from './CategoryManager'
import { CopyList } from './CopyList'
import { ResetList } from './ResetList'

export type ListTool = 'categories' | 'copy' | 'reset'

export function ListTools({
  organizationId,
  branchId,
  list,
  others,
  writes,
  tool,
  onToolChange,
}: ListPlace & {
  list: ShoppingList
  others: Branch[]
  writes: ListWrites
  tool: ListTool | null
  onToolChange: (tool: ListTool | null) => void
}) {
  const { t } = useLanguage()
  const close = () => onToolChange(null)
  // Gives a drawer its open state and its handler. With tool 'copy' only that drawer gets open
  // true. The handler passes on closing alone, because opening is up to the parent.
  const dialog = (name: ListTool) => ({ open: tool === name, onOpenChange: (isOpen: boolean) => !isOpen && close() })
  return (
    <>
      <Drawer {...dialog('categories')}>
        <DrawerContent title={t('shoppingLists.categoryManagement')}>
          <CategoryManager list={list} writes={writes} />
        </DrawerContent>
      </Drawer>
      <Drawer {...dialog('copy')}>
        <DrawerContent title={t('shoppingLists.copyToOtherBranch')}>
          <CopyList branchId={branchId} categories={list.categories} targets={others} onClose={close} />
        </DrawerContent>
      </Drawer>
      <Drawer {...dialog('reset')}>
        <DrawerContent title={t('shoppingLists.resetShoppingList')}>
          <ResetList organizationId={organizationId} branchId={branchId} list={list} onClose={close} />
        </DrawerContent>
      </Drawer>
    </>
  )
}
