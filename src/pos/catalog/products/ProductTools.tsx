import { Boxes, Copy, FolderTree, ListChecks, PackageSearch, Plus } from 'lucide-react'
import { memo } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, type ButtonProps } from '@/core/ui'

/** On narrow screens only its icon shows. */
const Tool = ({ children, ...rest }: ButtonProps & { children: string }) => (
  <Button variant="plain" title={children} {...rest} className="px-3 max-xl:px-0 max-xl:[&>span]:sr-only">
    {children}
  </Button>
)

export type ProductDialog = 'categories' | 'sets' | 'copy' | 'matching' | 'form' | 'prices'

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
  onOpen: (dialog: ProductDialog) => void
}) {
  const { t } = useLanguage()
  return (
    <>
      <Tool icon={FolderTree} disabled={!hasBranch} onClick={() => onOpen('categories')}>
        Kategorie
      </Tool>
      <Tool icon={Boxes} disabled={!hasBranch} onClick={() => onOpen('sets')}>
        {t('pos.sets')}
      </Tool>
      <Tool
        icon={Copy}
        disabled={!hasBranch || !canCopy}
        title={canCopy ? t('pos.copyMenu') : t('pos.needMoreBranches')}
        onClick={() => onOpen('copy')}
      >
        {t('pos.copyMenu')}
      </Tool>
      <Tool icon={PackageSearch} disabled={!hasBranch} onClick={() => onOpen('matching')}>
        {t('pos.autoMatchInventory')}
      </Tool>
      <Tool icon={ListChecks} disabled={!canBulk} onClick={onBulk}>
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
