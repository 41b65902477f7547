/*
 * Loads the shopping list of one branch and lays out everything around it: missing items, low
 * stock, the memo, the list by category, the drawer for one item and the managers' tools. The list
 * is split into sections for display, while the drawer and the tools work from the list itself.
 * Writes go through one shared object from useListWrites.
 */
import { useMemo, useState } from 'react'
import type { Branch } from '@/core/organisation'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Loaded, useIsWide } from '@/core/ui'
import { ItemDrawer } from './list/ItemDrawer'
import { ListCategory } from './list/ListCategory'
import { Missing } from './list/Missing'
import { type ListItem, sectionsOf, type ShoppingList } from './list/sections'
import { useListWrites } from './list/useListWrites'
import { useShoppingList } from './list/useShoppingList'
import { LowStock } from './lowStock/LowStock'
import { Memo } from './notes/Memo'
import { type ListTool, ListTools } from './tools/ListTools'

interface Props {
  organizationId: string
  branch: Branch
  /**
   * The accessible branches without the one shown; empty if there is just one.
   */
  others: Branch[]
  /** What runs low in the warehouse stands above the list. */
  showsStock: boolean
  /**
   * The open tool is held by the parent, whose buttons set it; null means that none is open.
   */
  tool: ListTool | null
  onToolChange: (tool: ListTool | null) => void
}

/**
 * Fetching is kept apart from Filled, so that Filled and its hooks run only with a list at hand.
 */
export function BranchList(props: Props) {
  const found = useShoppingList({ organizationId: props.organizationId, branchId: props.branch.id })
  return <Loaded from={found}>{(list) => <Filled list={list} {...props} />}</Loaded>
}

function Filled({
  list,
  organizationId,
  branch,
  others,
  showsStock,
  tool,
  onToolChange,
}: Props & { list: ShoppingList }) {
  const { t } = useLanguage()
  const isWide = useIsWide('64rem')
  // Spread into the children that need both ids, so they all refer to the same branch.
  const place = { organizationId, branchId: branch.id }
  const { canFill, canManage } = useModulePermissions('shopping_lists')
  const writes = useListWrites(place)
  // Opening an item or a tool renders this component again; the sections are worked out anew only
  // when the list itself changes.
  const sections = useMemo(() => sectionsOf(list), [list])
  // Only the id is kept and the item is looked up on each render. The drawer therefore gets the
  // current row, and it closes by itself if the item is no longer in the list.
  const [openedId, open] = useState<string | null>(null)
  // One element for two places: before the list on a narrow screen, after it on a wide one.
  // Crossing 64rem mounts it afresh, so state held inside it does not survive the change.
  const memo = <Memo {...place} branchName={branch.name} canFill={canFill} canManage={canManage} isWide={isWide} />
  return (
    <>
      <Missing sections={sections} canFill={canFill} />
      {showsStock && <LowStock {...place} canAdd={canFill} />}
      {!isWide && memo}
      <div className="shopping">
        <div>
          {isWide && (
            <div className="shopping-heads" aria-hidden data-ordered={canManage ? '' : undefined}>
              <span className="shopping-name">{t('shoppingLists.productName')}</span>
              <span className="shopping-amount">{t('shoppingLists.quantity')}</span>
              <span className="shopping-comment">{t('shoppingLists.comment')}</span>
              <span className="shopping-when">{t('shoppingLists.lastUpdated')}</span>
            </div>
          )}
          {sections.map((section) => (
            <ListCategory
              key={section.category?.id ?? ''}
              section={section}
              branchName={branch.name}
              onOpenItem={({ id }: ListItem) => open(id)}
              {...{ isWide, canFill, canManage, writes }}
            />
          ))}
        </div>
        {isWide && memo}
      </div>
      <ItemDrawer
        item={list.items.find(({ id }) => id === openedId) ?? null}
        canManage={canManage}
        writes={writes}
        onClose={() => open(null)}
      />
      {canManage && (
        <ListTools {...place} list={list} others={others} writes={writes} tool={tool} onToolChange={onToolChange} />
      )}
    </>
  )
}
