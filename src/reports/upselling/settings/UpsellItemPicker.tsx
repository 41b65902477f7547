/*
 * Lets somebody tick categories, products and sets in one tree per branch, and shows what is
 * chosen as removable chips. The choice belongs to the caller: trees and chips both produce a new
 * set of ids, withChosen splits it into the two lists of a condition, and onChange hands them up.
 * Only the search text and the opened nodes are kept here. The trees are built from the menu and
 * remembered, then searched and turned into check nodes on each render.
 */
import { Package } from 'lucide-react'
import { useMemo, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { type CheckNode, CheckTree, Chip, More, SearchInput, tick } from '@/core/ui'
import { UNCATEGORIZED, type UpsellCondition } from '../sections'
import type { UpsellMenu } from '../useUpselling'
import { buildUpsellCategoryTree, type MenuNode, searchMenu } from './menuTree'

/**
 * With eight chips to show, five are drawn and the rest become +3.
 */
const CHIPS = 5

type Chosen = Pick<UpsellCondition, 'category_ids' | 'product_ids'>

/** What stays chosen in its order, with what is new at the end of its list. */
export function withChosen({ category_ids, product_ids }: Chosen, next: ReadonlySet<string>, menu: UpsellMenu): Chosen {
  // The tree knows only one set of mixed ids, so the two lists have to be told apart again. An id
  // chosen before stays in the list where it was, even if the menu has lost it; only the added
  // ones are looked up in the menu.
  const before = new Set([...category_ids, ...product_ids])
  const products = new Set(menu.products.map(({ id }) => id))
  const added = [...next].filter((id) => !before.has(id))
  // Whatever is new and no product counts as a category, which is how UNCATEGORIZED gets into
  // category_ids. If Wine and Water were chosen and next holds Wine, Apple and UNCATEGORIZED, the
  // categories become Wine and UNCATEGORIZED, the products just Apple.
  return {
    category_ids: [...category_ids.filter((id) => next.has(id)), ...added.filter((id) => !products.has(id))],
    product_ids: [...product_ids.filter((id) => next.has(id)), ...added.filter((id) => products.has(id))],
  }
}

/** Categories, products and sets of every branch, of which an order has to hold one. */
export function UpsellItemPicker({
  condition,
  menu,
  branches,
  onChange,
}: {
  condition: Chosen
  menu: UpsellMenu
  branches: readonly { id: string; name: string }[]
  onChange: (chosen: Chosen) => void
}) {
  const { t } = useLanguage()
  const [search, setSearch] = useState('')
  const [opened, setOpened] = useState<ReadonlySet<string>>(new Set())
  // One set for both kinds, so a category and a product must not share an id.
  const chosen = new Set([...condition.category_ids, ...condition.product_ids])
  const choose = (next: ReadonlySet<string>) => onChange(withChosen(condition, next, menu))

  const trees = useMemo(
    () =>
      branches.flatMap(({ id, name }) => {
        const categories = menu.categories.filter(({ branch_id }) => branch_id === id)
        const products = menu.products.filter(({ branch_id }) => branch_id === id)
        // A branch without a menu gets no tree, and if no branch has one, a short text replaces
        // the whole picker.
        if (categories.length + products.length === 0) return []
        const nodes = buildUpsellCategoryTree(categories, products, t('upselling.uncategorized'))
        // The flat ids serve the number beside the branch's name. It counts entries ticked
        // themselves, not those held by a ticked category.
        return [{ id, name, nodes, ids: [...categories, ...products].map((entry) => entry.id) }]
      }),
    [branches, menu, t],
  )

  const productSign = <Package aria-hidden className="size-4 text-soft" />
  /** A ticked category holds all that is in it, which then cannot be ticked apart from it. */
  const toNode = (node: MenuNode, within: string | null): CheckNode => {
    // The topmost ticked category wins, as a holder from above is never replaced further down.
    // With Drinks ticked, both Juices and the Apple inside it are held by Drinks.
    const holder = within ?? (chosen.has(node.id) ? node.id : null)
    // A held node answers to its holder's id instead of its own and is disabled. The category
    // itself is given within, not holder; otherwise a ticked one would disable itself and could
    // not be unticked.
    const own = (id: string, by: string | null) => ({ selectable: [by ?? id], isDisabled: by !== null })
    return {
      id: node.id,
      name: node.name,
      note: node.products.length > 0 && t('upselling.products', { count: node.products.length }),
      ...own(node.id, within),
      children:
        node.children.length + node.products.length > 0
          ? [
              ...node.children.map((child) => toNode(child, holder)),
              ...node.products.map(({ id, name }) => ({ id, name, icon: productSign, ...own(id, holder) })),
            ]
          : undefined,
    }
  }
  if (trees.length === 0) return <p className="text-sm text-soft">{t('upselling.noMenu')}</p>
  return (
    <div className="grid gap-2">
      <Chips {...{ condition, menu, branches }} onRemove={(id) => choose(tick(chosen, [id]))} />
      <SearchInput
        aria-label={t('upselling.searchMenu')}
        placeholder={t('upselling.searchMenu')}
        value={search}
        onValueChange={setSearch}
      />
      <div className="max-h-96 overflow-y-auto rounded-md border border-line px-3">
        {trees.map(({ id, name, nodes, ids }) => {
          // Counted over the whole branch, so a search does not change it.
          const ticked = ids.filter((one) => chosen.has(one)).length
          return (
            <More
              key={id}
              title={<b>{name}</b>}
              note={ticked > 0 && <b className="block text-right text-ink">{ticked}</b>}
              late
            >
              <CheckTree
                nodes={searchMenu(nodes, search).map((node) => toNode(node, null))}
                chosen={chosen}
                onChosen={choose}
                isOpen={(node) => opened.has(node)}
                onTurn={(node) => setOpened(tick(opened, [node]))}
              />
            </More>
          )
        })}
      </div>
    </div>
  )
}

function Chips({
  condition: { category_ids, product_ids },
  menu,
  branches,
  onRemove,
}: {
  condition: Chosen
  menu: UpsellMenu
  branches: readonly { id: string; name: string }[]
  onRemove: (id: string) => void
}) {
  const { t } = useLanguage()
  const chips = useMemo(() => {
    const categories = new Map<string, { name: string; branch_id: string | null }>(
      menu.categories.map((one) => [one.id, one]),
    )
    const products = new Map(menu.products.map((one) => [one.id, one]))
    // One id stands for the loose products of all branches, so there is no branch to name it by,
    // and its chip keeps the plain name.
    categories.set(UNCATEGORIZED, { name: t('upselling.uncategorized'), branch_id: null })
    // An id that the menu no longer has gets no chip and is not in the +number either, yet it
    // stays in the condition.
    const named = (ids: string[], known: typeof categories, isProduct: boolean) =>
      ids.flatMap((id) => (known.has(id) ? [{ id, ...known.get(id)!, isProduct }] : []))
    const chosen = [...named(category_ids, categories, false), ...named(product_ids, products, true)]
    return chosen.map(({ branch_id, ...chip }) => {
      // the menus of several branches name the same things
      const isAlone = chosen.filter(({ name }) => name === chip.name).length === 1
      // Soup chosen in two branches reads as Soup with the branch's name after it, twice; chosen
      // in one, it is just Soup.
      const branch = isAlone ? undefined : branches.find(({ id }) => id === branch_id)
      return branch ? { ...chip, name: `${chip.name}, ${branch.name}` } : chip
    })
  }, [category_ids, product_ids, menu, branches, t])
  if (chips.length === 0) return null
  return (
    <div className="flex flex-wrap items-center gap-2">
      {chips.slice(0, CHIPS).map(({ id, name, isProduct }) => (
        <Chip key={id} name={name} icon={isProduct && <Package aria-hidden />} onRemove={() => onRemove(id)} />
      ))}
      {chips.length > CHIPS && <span className="px-2 text-sm text-soft">+{chips.length - CHIPS}</span>}
    </div>
  )
}
