import { Download, Folder, FolderOpen } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  SkeletonLines,
} from '@/core/ui'
import { buildCategoryTree, type CategoryNode, selectableIn } from './categoryTree'
import { type CheckNode, CheckTree, tick } from './CheckTree'
import { useOfferedCategories } from './useOffered'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  branchId: string
  isImporting: boolean
  onConfirm: (categoryIds: string[]) => void
}

export const FolderSign = ({ isOpen }: { isOpen: boolean }) =>
  isOpen ? <FolderOpen className="size-5 text-soft" aria-hidden /> : <Folder className="size-5 text-soft" aria-hidden />

/** Which parts of the till's menu the platforms shall show at first. */
export function HubriseImportCategoriesDialog({ open, onOpenChange, ...rest }: Props) {
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      <DialogContent size="large">
        <Choice onClose={() => onOpenChange(false)} {...rest} />
      </DialogContent>
    </Dialog>
  )
}

function Choice({
  branchId,
  isImporting,
  onConfirm,
  onClose,
}: Omit<Props, 'open' | 'onOpenChange'> & { onClose: () => void }) {
  const { t, count } = useLanguage()
  const { data = [], isLoading } = useOfferedCategories(branchId, true)
  const [chosen, setChosen] = useState<ReadonlySet<string>>(new Set())
  const [opened, setOpened] = useState<ReadonlySet<string>>(new Set())
  const toNode = (node: CategoryNode): CheckNode => {
    const { category, children, totalProducts } = node
    const hasChildren = children.length > 0
    return {
      id: category.id,
      name: category.name,
      icon: hasChildren && <FolderSign isOpen={opened.has(category.id)} />,
      note: (
        <>
          {category.already_imported && <Badge>{t('deliveryMenu.importing.done')}</Badge>}
          {hasChildren
            ? t('deliveryMenu.importing.inBranch', { products: count(totalProducts, 'deliveryMenu.products') })
            : count(category.product_count, 'deliveryMenu.products')}
        </>
      ),
      selectable: selectableIn(node),
      ...(hasChildren && { children: children.map(toNode) }),
    }
  }
  const nodes = buildCategoryTree(data).map(toNode)
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('deliveryMenu.importing.title')}</DialogTitle>
        <DialogDescription>
          {t('deliveryMenu.importing.text')} <b>{t('deliveryMenu.importing.textOnly')}</b>.
        </DialogDescription>
      </DialogHeader>
      <div className="max-h-[50vh] min-h-40 overflow-auto">
        {isLoading ? (
          <SkeletonLines lines={5} />
        ) : nodes.length === 0 ? (
          <p className="py-6 text-soft">{t('deliveryMenu.importing.none')}</p>
        ) : (
          <CheckTree
            nodes={nodes}
            chosen={chosen}
            onChosen={setChosen}
            isOpen={(id) => opened.has(id)}
            onTurn={(id) => setOpened(tick(opened, [id]))}
          />
        )}
      </div>
      <DialogFooter>
        <Button disabled={isImporting} onClick={onClose}>
          {t('deliveryMenu.cancel')}
        </Button>
        <Button
          variant="primary"
          icon={Download}
          busy={isImporting}
          disabled={chosen.size === 0 || isImporting}
          onClick={() => onConfirm([...chosen])}
        >
          {t('deliveryMenu.importing.do')}
          {chosen.size > 0 && ` (${chosen.size})`}
        </Button>
      </DialogFooter>
    </>
  )
}
