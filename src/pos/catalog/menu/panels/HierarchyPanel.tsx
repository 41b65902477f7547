/*
 * Picks the panel that matches the selection and gives it its part of the hierarchy. A variant
 * gets its path from the top, its own add-ons and whether others stand below it; an add-on gets
 * the path of the variant it hangs on. Whatever is left ends at the product.
 */
import { variantPath } from '../tree'
import type { Hierarchy, Selection } from '../useHierarchy'
import type { HierarchyChanges } from '../useHierarchyChanges'
import { HierarchyAddonPanel } from './HierarchyAddonPanel'
import { HierarchyProductPanel } from './HierarchyProductPanel'
import { HierarchyVariantPanel } from './HierarchyVariantPanel'

/** The form of what is chosen in the tree. */
export function HierarchyPanel({
  hierarchy,
  selection,
  changes,
  onSelect,
}: {
  hierarchy: Hierarchy
  selection: Selection
  changes: HierarchyChanges
  onSelect: (selection: Selection) => void
}) {
  const { product, variants, addons, branchId } = hierarchy
  if (selection.kind === 'variant') {
    const path = variantPath(variants, selection.id)
    return (
      <HierarchyVariantPanel
        productName={product.name}
        path={path}
        hasLower={variants.some(({ parent_variant_id }) => parent_variant_id === selection.id)}
        addons={addons.filter(({ variant_id }) => variant_id === selection.id)}
        {...{ branchId, changes, onSelect }}
      />
    )
  }
  // This is false for another kind and undefined for an id that is not in the list, as after a
  // deletion; both fall through to the product's panel.
  const addon = selection.kind === 'addon' && addons.find(({ id }) => id === selection.id)
  if (addon)
    return (
      <HierarchyAddonPanel
        addon={addon}
        path={variantPath(variants, addon.variant_id)}
        {...{ branchId, changes, onSelect }}
      />
    )
  return <HierarchyProductPanel product={product} hasVariants={variants.length > 0} {...{ branchId, changes }} />
}
