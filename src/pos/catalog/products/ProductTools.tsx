import { Boxes, Copy, FolderTree, ListChecks, PackageSearch, Plus, X } from 'lucide-react'
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, type ButtonProps } from '@/core/ui'
import type { TabDialog } from './dialogs'

/** A word; on a phone, where five of them stand in a row, under its icon. */
const Tool = ({ children, ...rest }: ButtonProps & { children: string }) => (
  <Button
    variant="plain"
    title={children}
    {...rest}
    className="px-2.5 text-sm max-md:h-auto max-md:flex-col max-md:justify-start max-md:gap-1 max-md:px-0.5 max-md:py-1.5 max-md:text-xs max-md:leading-4 max-md:font-medium max-md:whitespace-normal md:[&>svg]:hidden"
  >
    {children}
  </Button>
)

const tools = [
  { dialog: 'categories', icon: FolderTree, name: 'pos.productCategories' },
  { dialog: 'sets', icon: Boxes, name: 'pos.sets' },
  { dialog: 'copy', icon: Copy, name: 'pos.copyMenu' },
  { dialog: 'matching', icon: PackageSearch, name: 'pos.autoMatchInventory' },
] as const

/** What can be done with the menu as a whole. */
export const ProductTools = memo(function ProductTools({
  hasBranch,
  canCopy,
  isBulk,
  canBulk,
  onBulk,
  onOpen,
}: {
  hasBranch: boolean
  /** the user has another branch to copy to */
  canCopy: boolean
  isBulk: boolean
  canBulk: boolean
  /** bulk editing begins or ends */
  onBulk: () => void
  onOpen: (dialog: TabDialog | 'form') => void
}) {
  const { t } = useLanguage()
  return (
    <>
      <div className="flex max-[80rem]:order-1 max-[80rem]:basis-full max-md:grid max-md:grid-cols-5 max-md:items-start md:max-[80rem]:-ml-2.5">
        {tools.map(({ dialog, icon, name }) => (
          <Tool
            key={dialog}
            icon={icon}
            disabled={!hasBranch || (dialog === 'copy' && !canCopy)}
            title={dialog === 'copy' && !canCopy ? t('pos.needMoreBranches') : t(name)}
            onClick={() => onOpen(dialog)}
          >
            {t(name)}
          </Tool>
        ))}
        <Tool icon={isBulk ? X : ListChecks} disabled={!canBulk} onClick={onBulk}>
          {isBulk ? 'Anuluj' : 'Masowa edycja'}
        </Tool>
      </div>
      <Button
        variant="primary"
        icon={Plus}
        className="ml-2 max-sm:px-0 max-sm:[&>span]:sr-only"
        disabled={!hasBranch}
        onClick={() => onOpen('form')}
      >
        {t('pos.addProduct')}
      </Button>
    </>
  )
})
