import { ChevronDown, ChevronRight, Layers, Plus, Trash2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { Badge, Button, cx, IconButton } from '@/core/ui'
import { formatPln } from '../records/values'
import { formatVariantPriceLabel } from '../records/variantPricing'
import { buildVariantTree, countVariants, variantFigures, type VariantNode } from './tree'
import type { Hierarchy, HierarchyVariant, Selection } from './useHierarchy'
import type { HierarchyChanges } from './useHierarchyChanges'

interface TreeProps {
  selection: Selection
  onSelect: (selection: Selection) => void
  changes: HierarchyChanges
}

/** The product, its variants and what stands below them, each with its price. */
export function HierarchyTree({ hierarchy: { product, variants }, ...tree }: TreeProps & { hierarchy: Hierarchy }) {
  const { selection, onSelect, changes } = tree
  const { top, lower } = variantFigures(variants)
  return (
    <section className="min-w-0">
      <div className="flex items-center justify-between gap-2">
        <h3>Hierarchia produktu</h3>
        <Button variant="plain" icon={Plus} className="-mr-2 px-2 text-sm" onClick={() => changes.addVariantNode()}>
          Dodaj wariant
        </Button>
      </div>
      <p className="mb-2 text-sm text-soft">
        Kliknij produkt, wariant lub subwariant, aby edytować szczegóły w prawym panelu.
      </p>
      <NodeButton
        className="w-full"
        name={product.name}
        isChosen={selection.kind === 'product'}
        onClick={() => onSelect({ kind: 'product' })}
      >
        {[countVariants(top), lower > 0 && `${lower} subwariantów`].filter(Boolean).join(' · ')}
      </NodeButton>
      {variants.length > 0 ? (
        <Nodes nodes={buildVariantTree(variants)} {...tree} />
      ) : (
        <p className="py-3 text-sm text-soft">
          Brak wariantów. Każdy produkt wymaga co najmniej jednego wariantu z ceną.
        </p>
      )}
      <AddRow onClick={() => changes.addVariantNode()}>+ Dodaj wariant</AddRow>
    </section>
  )
}

const AddRow = ({ onClick, children }: { onClick: () => unknown; children: ReactNode }) => (
  <Button variant="plain" className="h-auto min-h-control text-left text-sm whitespace-normal" onClick={onClick}>
    {children}
  </Button>
)

/** A node's name over a quiet line about it. */
const NodeButton = ({
  name,
  isChosen,
  onClick,
  badge,
  className,
  children,
}: {
  name: ReactNode
  isChosen: boolean
  onClick: () => void
  badge?: string | null
  className?: string
  children: ReactNode
}) => (
  <button
    type="button"
    aria-current={isChosen || undefined}
    className={cx(
      'min-h-control min-w-0 flex-1 rounded-md px-3 py-1.5 text-left wrap-anywhere',
      isChosen ? 'bg-ink text-sheet' : 'text-soft hover:bg-paper',
      className,
    )}
    onClick={onClick}
  >
    <span className={cx('block text-sm font-semibold', !isChosen && 'text-ink')}>
      {name} {badge && <Badge className={cx('font-normal', isChosen && 'text-sheet')}>{badge}</Badge>}
    </span>
    <span className="block text-xs">{children}</span>
  </button>
)

const Nodes = ({ nodes, ...tree }: TreeProps & { nodes: VariantNode<HierarchyVariant>[] }) => (
  <ul className="ml-3 border-l border-line pl-2">
    {nodes.map((node) => (
      <Node key={node.variant.id} node={node} {...tree} />
    ))}
  </ul>
)

function Node({ node: { variant, depth, children }, ...tree }: TreeProps & { node: VariantNode<HierarchyVariant> }) {
  const { selection, onSelect, changes } = tree
  const [isOpen, setOpen] = useState(true)
  const isChosen = selection.kind === 'variant' && selection.id === variant.id
  return (
    <li>
      <div className="flex items-center">
        {children.length > 0 ? (
          <IconButton
            icon={isOpen ? ChevronDown : ChevronRight}
            label={isOpen ? 'Zwiń' : 'Rozwiń'}
            aria-expanded={isOpen}
            className="w-8"
            onClick={() => setOpen(!isOpen)}
          />
        ) : (
          <span className="w-8 flex-none" />
        )}
        {depth === 0 ? (
          <Layers aria-hidden className={cx('size-4 flex-none', variant.is_active ? 'text-herb' : 'text-edge')} />
        ) : (
          <span
            aria-hidden
            className={cx('mx-1 size-2 flex-none rounded-full', variant.is_active ? 'bg-herb' : 'bg-edge')}
          />
        )}
        <NodeButton
          name={variant.name}
          badge={variant.receipt_name}
          isChosen={isChosen}
          onClick={() => onSelect({ kind: 'variant', id: variant.id })}
        >
          {[
            children.length > 0 && `${children.length} ${children.length === 1 ? 'subwariant' : 'subwarianty'}`,
            variantPrice(variant),
            !variant.is_active && 'nieaktywny',
          ]
            .filter(Boolean)
            .join(' · ')}
        </NodeButton>
        <IconButton
          icon={Trash2}
          label="Usuń"
          className="text-soft"
          onClick={() => changes.remove('variant', variant)}
        />
      </div>
      {isOpen && children.length > 0 && <Nodes nodes={children} {...tree} />}
      {isOpen && (children.length > 0 || isChosen) && (
        <div className={cx('ml-5 pl-2', depth === 0 && 'pb-1')}>
          <AddRow onClick={() => changes.addVariantNode(variant.id)}>+ Dodaj subwariant w „{variant.name}&quot;</AddRow>
        </div>
      )}
    </li>
  )
}

function variantPrice({ pricing_mode, price_per_kg, sell_price_gross, price_type }: HierarchyVariant): string {
  if (pricing_mode === 'weight_based') return `${formatPln(price_per_kg ?? 0)}/kg`
  if (sell_price_gross === null) return '→ z subwariantu'
  return `${formatVariantPriceLabel(sell_price_gross, price_type)} / szt.`
}
