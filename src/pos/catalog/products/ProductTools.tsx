import { Boxes, Copy, FolderTree, ListChecks, PackageSearch, Plus, X } from 'lucide-react'
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, type ButtonProps } from '@/core/ui'
import type { TabDialog } from './dialogs'

/** On narrow screens only its icon shows, on wide ones its name, and both where there is room. */
const Tool = ({ children, ...rest }: ButtonProps & { children: string }) => (
  <Button
    variant="plain"
    title={children}
    {...rest}
    className="px-3 max-xl:px-0 max-xl:[&>span]:sr-only xl:max-[94rem]:px-2.5 xl:max-[94rem]:[&>svg]:hidden"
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
      <Button
        variant="primary"
        icon={Plus}
        className="ml-auto max-sm:px-0 max-sm:[&>span]:sr-only"
        disabled={!hasBranch}
        onClick={() => onOpen('form')}
      >
        {t('pos.addProduct')}
      </Button>
    </>
  )
})
