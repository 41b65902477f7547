import { Image, Package } from 'lucide-react'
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
  formatMoney,
  SearchInput,
  SkeletonLines,
} from '@/core/ui'
import { buildPosProductTree, type ProductNode } from './buildPosProductTree'
import { type CheckNode, CheckTree, tick } from './CheckTree'
import { FolderSign } from './HubriseImportCategoriesDialog'
import { useOfferedCategories, useOfferedProducts } from './useOffered'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  branchId: string
  isImporting: boolean
  onConfirm: (productIds: string[]) => void
}

/** Takes further products of the till into the delivery menu. */
export function AddPosProductsDialog({ open, onOpenChange, ...rest }: Props) {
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
  const categories = useOfferedCategories(branchId, true)
  const products = useOfferedProducts(branchId, true)
  const [chosen, setChosen] = useState<ReadonlySet<string>>(new Set())
  const [opened, setOpened] = useState<ReadonlySet<string>>(new Set())
  const [search, setSearch] = useState('')
  const wanted = search.trim().toLowerCase()
  const found = (products.data ?? []).filter(({ name }) => name.toLowerCase().includes(wanted))
  const isOpen = (id: string) => wanted !== '' || opened.has(id)

  const toNode = ({ category, children, products: own, branchProducts }: ProductNode): CheckNode => ({
    id: category.id,
    name: category.name,
    icon: <FolderSign isOpen={isOpen(category.id)} />,
    note: count(branchProducts.length, 'deliveryMenu.products'),
    selectable: branchProducts.filter(({ already_imported }) => !already_imported).map(({ id }) => id),
    children: [
      ...own.map((product): CheckNode => ({
        id: product.id,
        name: product.name,
        icon: <Package className="size-4 text-soft" aria-hidden />,
        note: (
          <>
            {product.has_image && <Image className="size-4" aria-label={t('deliveryMenu.adding.hasPicture')} />}
            {product.price !== null && formatMoney(product.price)}
            {product.already_imported && <Badge>{t('deliveryMenu.adding.inMenu')}</Badge>}
          </>
        ),
        selectable: product.already_imported ? [] : [product.id],
        isDisabled: product.already_imported,
      })),
      ...children.map(toNode),
    ],
  })
  const nodes = buildPosProductTree(categories.data ?? [], found, t('deliveryMenu.adding.noCategory')).map(toNode)
  return (
    <>
      <DialogHeader>
        <DialogTitle>{t('deliveryMenu.adding.title')}</DialogTitle>
        <DialogDescription>{t('deliveryMenu.adding.text')}</DialogDescription>
      </DialogHeader>
      <SearchInput placeholder={t('deliveryMenu.adding.search')} value={search} onValueChange={setSearch} />
      <div className="h-[50vh] overflow-auto">
        {categories.isLoading || products.isLoading ? (
          <SkeletonLines lines={6} />
        ) : nodes.length === 0 ? (
          <p className="py-6 text-soft">{t(wanted ? 'deliveryMenu.adding.notFound' : 'deliveryMenu.adding.none')}</p>
        ) : (
          <CheckTree
            nodes={nodes}
            chosen={chosen}
            onChosen={setChosen}
            isOpen={isOpen}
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
          busy={isImporting}
          disabled={chosen.size === 0 || isImporting}
          onClick={() => onConfirm([...chosen])}
        >
          {t('deliveryMenu.adding.do')}
          {chosen.size > 0 && ` (${chosen.size})`}
        </Button>
      </DialogFooter>
    </>
  )
}
