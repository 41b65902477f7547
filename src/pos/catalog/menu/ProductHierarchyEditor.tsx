/*
 * Loads a product with its variants and shows header, tree and an editing panel that share one
 * selection. On a wide window the panel stands beside the tree, otherwise in a drawer. Choosing
 * something else first asks whether the panel may be left; a newly added item is shown without
 * that question.
 */
import { useRef, useState } from 'react'
import { Drawer, DrawerContent, Loaded, useIsWide, useLeaving } from '@/core/ui'
import { HierarchyHeader, type ProductActions } from './HierarchyHeader'
import { HierarchyPanel } from './panels/HierarchyPanel'
import { HierarchyTree } from './HierarchyTree'
import { type Hierarchy, type Selection, useHierarchy } from './useHierarchy'
import { useHierarchyChanges } from './useHierarchyChanges'

/** A product with its variants at every level and their add-ons; the chosen one is edited beside the tree. */
export function ProductHierarchyEditor({
  productId,
  branchId,
  ...actions
}: ProductActions & { productId: string; branchId: string }) {
  // Product and variants must be loaded before the editor appears; the add-ons do not hold it
  // back.
  const { product, variants, addons } = useHierarchy(productId)
  return (
    <Loaded from={product}>
      {(loaded) => (
        <Loaded from={variants}>
          {(tree) => <Editor hierarchy={{ product: loaded, variants: tree, addons, branchId }} actions={actions} />}
        </Loaded>
      )}
    </Loaded>
  )
}

function Editor({ hierarchy, actions }: { hierarchy: Hierarchy; actions: ProductActions }) {
  const [chosen, setChosen] = useState<Selection>({ kind: 'product' })
  const [isOpen, setOpen] = useState(false)
  const isWide = useIsWide('85rem')
  const edited = useRef<HTMLDivElement>(null)
  const mayLeave = useLeaving()
  // Also opens the drawer state on a wide window, so narrowing it later keeps the selection in
  // view.
  const show = (selection: Selection) => {
    setChosen(selection)
    setOpen(true)
  }
  // `select` stops here when leaving is refused, and both the selection and the drawer stay as
  // they are.
  const select = async (selection: Selection) => {
    if (await mayLeave(edited.current)) show(selection)
  }
  const changes = useHierarchyChanges(hierarchy, { mayLeave: () => mayLeave(edited.current), onAdded: show })

  // the product takes the place of what was deleted, here or by somebody else
  const rows = { product: [], variant: hierarchy.variants, addon: hierarchy.addons }[chosen.kind]
  const isThere = chosen.kind === 'product' || rows.some(({ id }) => id === chosen.id)
  // Worked out on each render while `chosen` is kept, so an added variant that has not reached the
  // list yet shows the product first and itself once it arrives.
  const selection: Selection = isThere ? chosen : { kind: 'product' }
  // The key mounts a new panel for each selection, so what was typed for one variant cannot carry
  // over to the next.
  const panel = (
    <div ref={edited}>
      <HierarchyPanel
        key={selection.kind === 'product' ? 'product' : selection.id}
        {...{ hierarchy, selection, changes }}
        onSelect={(next) => void select(next)}
      />
    </div>
  )
  return (
    <article className="grid gap-5">
      <HierarchyHeader hierarchy={hierarchy} onSwitch={changes.switchAvailability} {...actions} />
      <div className="items-start gap-5 min-[85rem]:grid min-[85rem]:grid-cols-[minmax(0,1fr)_18rem] min-[90rem]:grid-cols-[minmax(0,1fr)_20rem]">
        <HierarchyTree
          hierarchy={hierarchy}
          selection={selection}
          onSelect={(next) => void select(next)}
          changes={changes}
        />
        {isWide && panel}
      </div>
      {!isWide && (
        <Drawer open={isOpen} onOpenChange={setOpen}>
          <DrawerContent title={hierarchy.product.name}>{panel}</DrawerContent>
        </Drawer>
      )}
    </article>
  )
}
