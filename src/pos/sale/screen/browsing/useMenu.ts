/*
 * Ties the till's start data and the screen's stored choice to the category bar and the list of
 * goods. The store keeps only what was last chosen; each render settles it against the menu, so a
 * category that is gone gives way to the first root without a write. Taps start from the settled
 * view and write their result back to the store.
 */
import { useDeferredValue, useMemo } from 'react'
import { useTill } from '../TillProvider'
import { screen, useScreen } from '../state'
import { goodsIn, type Menu, menuOf, NONE, settleView, tapRoot, type View } from './menu'

/** The menu of the branch and what is shown of it. */
function useMenu(): { menu: Menu; view: View } {
  const { startData } = useTill()
  const selectedCategoryId = useScreen((state) => state.selectedCategoryId)
  const expandedCategoryId = useScreen((state) => state.expandedCategoryId)
  const menu = useMemo(() => menuOf(startData), [startData])
  const view = useMemo(
    () => settleView(menu, { selectedCategoryId, expandedCategoryId }),
    [menu, selectedCategoryId, expandedCategoryId],
  )
  return { menu, view }
}

export function useCategories() {
  const { menu, view } = useMenu()
  return {
    roots: menu.roots,
    opened: view.expandedCategoryId ? menu.childrenOf(view.expandedCategoryId) : [],
    hasRest: menu.hasRest && menu.roots.length > 0,
    ...view,
    isWithin: (categoryId: string) => menu.lineageOf(view.selectedCategoryId).includes(categoryId),
    hasBelow: (categoryId: string) => menu.childrenOf(categoryId).length > 0,
    tapRoot: (categoryId: string) => screen.set(tapRoot(menu, view, categoryId)),
    showRest: () => screen.set({ selectedCategoryId: NONE, expandedCategoryId: null }),
    // The settled view goes along because the store may still hold "all" and null, as before the
    // first tap: the root that was opened only by settling then stays open.
    select: (categoryId: string) => screen.set({ ...view, selectedCategoryId: categoryId }),
  }
}

/** Typing goes on while a long menu is searched. */
export function useGoods() {
  const { menu, view } = useMenu()
  const searchText = useDeferredValue(useScreen((state) => state.searchText))
  const { selectedCategoryId } = view
  const goods = useMemo(() => goodsIn(menu, selectedCategoryId, searchText), [menu, selectedCategoryId, searchText])
  // Counts the whole menu before category and search, so a search without a hit does not pass for
  // an empty menu.
  return { ...goods, selectedCategoryId, searchText, isMenuEmpty: menu.products.length + menu.sets.length === 0 }
}
