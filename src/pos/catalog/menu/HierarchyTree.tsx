/*
 * Draws a product and its variants as one tree in which the rows for adding are nodes as well.
 * Pressing a node either selects it or adds a variant, told apart by the node's id alone. The
 * selection lives with the caller and comes back as a prop; it also decides which leaf offers a
 * row for adding below it.
 */
import { Layers, Plus, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { translate, useLanguage } from '@/core/texts'
import { Badge, Button, cx, IconButton, Tree, type TreeNode } from '@/core/ui'
import { formatPln } from '../records/values'
import { formatVariantPriceLabel } from '../records/variantPricing'
import { buildVariantTree, countSubvariants, countVariants, variantFigures, type VariantNode } from './tree'
import type { Hierarchy, HierarchyVariant, Selection } from './useHierarchy'
import type { HierarchyChanges } from './useHierarchyChanges'

/**
 * Stands in for the product's real id in the tree, so it must differ from every variant id and
 * must not begin with `ADD`.
 */
const PRODUCT = 'product'
/** Rows that add a variant below another one; the product's own has nothing behind it. */
const ADD = 'add '

/** The product, its variants and what stands below them, each with its price. */
export function HierarchyTree({
  hierarchy: { product, variants },
  selection,
  onSelect,
  changes,
}: {
  hierarchy: Hierarchy
  selection: Selection
  onSelect: (selection: Selection) => void
  changes: HierarchyChanges
}) {
  const { t } = useLanguage()
  const { top, lower } = variantFigures(variants)
  // With an add-on selected this is null, and the tree marks no row.
  const chosen = selection.kind === 'variant' ? selection.id : null
  const nodes: TreeNode[] = [
    {
      id: PRODUCT,
      label: (
        <Row name={product.name}>
          {[countVariants(top), lower > 0 && countSubvariants(lower)].filter(Boolean).join(' · ')}
        </Row>
      ),
      children: [
        ...buildVariantTree(variants).map((node) => nodeOf(node, chosen)),
        adding(null, `+ ${t('posConfig.menu.addVariant')}`),
      ],
    },
  ]
  // The id "add 42" adds below variant 42, as the four characters of `ADD` are cut off; with
  // nothing left, the variant goes directly under the product.
  const press = (id: string) => {
    if (id.startsWith(ADD)) void changes.addVariantNode(id.slice(ADD.length) || null)
    else onSelect(id === PRODUCT ? { kind: 'product' } : { kind: 'variant', id })
  }
  // Every variant is listed, leaves included, so that a leaf shows its row for adding as soon as
  // it is chosen. The tree takes this list only when it mounts; its key is the number of variants,
  // so adding or deleting one mounts it again with all levels open.
  const holders = [PRODUCT, ...variants.map(({ id }) => id)]
  return (
    <section className="min-w-0">
      <div className="flex items-center justify-between gap-2">
        <h3>{t('posConfig.menu.tree')}</h3>
        <Button
          variant="plain"
          icon={Plus}
          className="-mr-2 px-2 text-sm"
          onClick={() => void changes.addVariantNode()}
        >
          {t('posConfig.menu.addVariant')}
        </Button>
      </div>
      <p className="mb-2 text-sm text-soft">
        {t('posConfig.menu.choose')}
        <span className="max-[85rem]:hidden"> {t('posConfig.menu.onTheRight')}</span>.
        {variants.length > 0 && ` ${t('posConfig.menu.treeNote')}`}
      </p>
      {variants.length === 0 && <p className="pb-3 text-sm text-soft">{t('posConfig.menu.noVariants')}</p>}
      <Tree
        // a variant that was added is in sight
        key={variants.length}
        aria-label={t('posConfig.menu.tree')}
        nodes={nodes}
        defaultOpen={holders}
        value={selection.kind === 'product' ? PRODUCT : chosen}
        onValueChange={press}
        actions={({ id }) => {
          // The product and the rows for adding are not among the variants, so they get no delete
          // button.
          const variant = variants.find((one) => one.id === id)
          return (
            variant && (
              <IconButton icon={Trash2} label={t('common.delete')} onClick={() => changes.remove('variant', variant)} />
            )
          )
        }}
      />
    </section>
  )
}

const adding = (parent: string | null, label: string): TreeNode => ({
  id: ADD + (parent ?? ''),
  label: <span className="font-medium wrap-anywhere">{label}</span>,
})

/** A name over a quiet line about it. */
const Row = ({ name, mark, children }: { name: ReactNode; mark?: ReactNode; children: ReactNode }) => (
  <span className="flex items-center gap-2 py-1.5">
    {mark}
    <span className="min-w-0 wrap-anywhere">
      {name}
      <span className="block text-xs font-normal text-soft">{children}</span>
    </span>
  </span>
)

/**
 * Calls itself for the children, handing `chosen` down unchanged so that a leaf at any depth can
 * compare itself with it.
 */
function nodeOf({ variant, depth, children }: VariantNode<HierarchyVariant>, chosen: string | null): TreeNode {
  const { id, name, receipt_name, is_active } = variant
  // Top variants get an icon and deeper ones a dot; in both the colour tells active from inactive.
  const mark =
    depth === 0 ? (
      <Layers aria-hidden className={cx('size-4 flex-none', is_active ? 'text-herb' : 'text-edge')} />
    ) : (
      <span aria-hidden className={cx('mx-1 size-2 flex-none rounded-full', is_active ? 'bg-herb' : 'bg-edge')} />
    )
  // Counts direct children only, unlike the product's row, which sums up all lower levels.
  const about = [
    children.length > 0 && countSubvariants(children.length),
    variantPrice(variant),
    !is_active && translate('posConfig.menu.inactive'),
  ]
  // A variant that already has children always offers another. A leaf does so only while it is
  // selected, which spares the tree an extra row under each leaf.
  const canAdd = children.length > 0 || id === chosen
  return {
    id,
    label: (
      <Row
        mark={mark}
        name={
          <>
            {name} {receipt_name && <Badge className="font-normal">{receipt_name}</Badge>}
          </>
        }
      >
        {about.filter(Boolean).join(' · ')}
      </Row>
    ),
    children: canAdd
      ? [
          ...children.map((node) => nodeOf(node, chosen)),
          adding(id, translate('posConfig.menu.addSubvariant', { name })),
        ]
      : undefined,
  }
}

/**
 * The order of the checks matters: a variant sold by weight shows its price per kilogram even if
 * its gross price is null. A missing price per kilogram shows as 0, whereas a gross price of 0 is
 * a real price and only null points to the subvariants.
 */
function variantPrice({ pricing_mode, price_per_kg, sell_price_gross, price_type }: HierarchyVariant): string {
  if (pricing_mode === 'weight_based') return `${formatPln(price_per_kg ?? 0)}/kg`
  if (sell_price_gross === null) return '→ z subwariantu'
  return `${formatVariantPriceLabel(sell_price_gross, price_type)} / szt.`
}
