import { Boxes, Copy, FolderTree, ListChecks, PackageSearch, Plus } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Button, type ButtonProps, SearchInput } from '@/core/ui'

/** On narrow screens only its icon shows. */
const Tool = ({ children, ...rest }: ButtonProps & { children: string }) => (
  <Button variant="plain" title={children} {...rest} className="px-3 max-xl:px-0 max-xl:[&>span]:sr-only">
    {children}
  </Button>
)

export type ProductDialog = 'categories' | 'sets' | 'copy' | 'matching' | 'form' | 'prices'

export function ProductTools({
  search,
  onSearch,
  hasBranch,
  canCopy,
  isBulk,
  canBulk,
  onBulkChange,
  onOpen,
}: {
  search: string
  onSearch: (text: string) => void
  hasBranch: boolean
  /** the user has another branch to copy to */
  canCopy: boolean
  isBulk: boolean
  canBulk: boolean
  onBulkChange: (on: boolean) => void
  onOpen: (dialog: ProductDialog) => void
}) {
  const { t } = useLanguage()
  return (
    <div className="mb-3 flex flex-wrap items-center gap-x-1 gap-y-2">
      <div className="min-w-44 flex-1 max-sm:basis-full sm:mr-1 xl:max-w-72">
        <SearchInput value={search} onValueChange={onSearch} placeholder="Szukaj produktów..." />
      </div>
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
      <Tool icon={ListChecks} disabled={!canBulk} onClick={() => onBulkChange(!isBulk)}>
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
    </div>
  )
}
