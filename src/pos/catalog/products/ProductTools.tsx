/*
 * Draws the bar above the product list: the search, a menu of tools and the button for a new
 * product. It holds no state; what is pressed goes to the caller through onOpen or onBulk. Being
 * memoised, it is spared a new drawing only as long as the caller passes callbacks that stay the
 * same between renders.
 */
import { Boxes, Copy, FolderTree, ListChecks, PackageSearch, Plus, X } from 'lucide-react'
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Button, DropdownMenuItem, PageTools, SearchInput } from '@/core/ui'
import type { TabDialog } from './dialogs'

/**
 * "as const" keeps each dialog name as a literal, so that onOpen accepts it as a TabDialog. The
 * name is a text key, put through t when the menu is drawn.
 */
const tools = [
  { dialog: 'categories', icon: FolderTree, name: 'pos.productCategories' },
  { dialog: 'sets', icon: Boxes, name: 'pos.sets' },
  { dialog: 'copy', icon: Copy, name: 'pos.copyMenu' },
  { dialog: 'matching', icon: PackageSearch, name: 'pos.autoMatchInventory' },
] as const

/** The search, what can be done with the menu as a whole, and a new product. */
export const ProductTools = memo(function ProductTools({
  search,
  onSearch,
  hasBranch,
  canCopy,
  isBulk,
  canBulk,
  onBulk,
  onOpen,
}: {
  search: string
  onSearch: (search: string) => void
  hasBranch: boolean
  /** the user has another branch to copy to */
  canCopy: boolean
  /**
   * While true, the cancel button is shown and the menu entry that begins bulk editing is locked.
   */
  isBulk: boolean
  /**
   * Stops bulk editing from beginning only; one that is under way can still be cancelled.
   */
  canBulk: boolean
  /** bulk editing begins or ends */
  onBulk: () => void
  /**
   * 'form' comes from the button for a new product, the other names from the tools.
   */
  onOpen: (dialog: TabDialog | 'form') => void
}) {
  const { t } = useLanguage()
  return (
    <PageTools
      search={<SearchInput value={search} onValueChange={onSearch} placeholder={t('posConfig.products.search')} />}
      second={
        <>
          {isBulk && (
            <Button
              icon={X}
              onClick={(event) => {
                // this button goes, the one beside it stays
                ;(event.currentTarget.nextElementSibling as HTMLElement).focus()
                // Comes after the focus has moved: it takes this button out of the page, and the
                // focus would be lost with it.
                onBulk()
              }}
            >
              {t('common.cancel')}
            </Button>
          )}
          <ActionMenu disabled={!hasBranch}>
            {tools.map(({ dialog, icon, name }) => (
              <DropdownMenuItem
                key={dialog}
                icon={icon}
                disabled={dialog === 'copy' && !canCopy}
                title={dialog === 'copy' && !canCopy ? t('pos.needMoreBranches') : undefined}
                onClick={() => onOpen(dialog)}
              >
                {t(name)}
              </DropdownMenuItem>
            ))}
            <DropdownMenuItem icon={ListChecks} disabled={!canBulk || isBulk} onClick={onBulk}>
              {t('posConfig.products.bulk')}
            </DropdownMenuItem>
          </ActionMenu>
        </>
      }
      action={
        <Button variant="primary" icon={Plus} disabled={!hasBranch} onClick={() => onOpen('form')}>
          {t('pos.addProduct')}
        </Button>
      }
    />
  )
})
