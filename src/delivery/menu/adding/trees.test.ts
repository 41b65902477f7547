/*
 * Checks both tree builders on one set of categories, and how `tick` works with the ids a branch
 * offers. The set includes an empty category and one whose parent is not listed.
 */
import { expect, it } from 'vitest'
import { tick } from '@/core/ui'
import type { OfferedCategory, OfferedProduct } from '../../serverFunctions'
import { buildPosProductTree, type ProductNode } from './buildPosProductTree'
import { buildCategoryTree, type CategoryNode, selectableIn } from './categoryTree'

const category = (id: string, parent_id: string | null, product_count = 0): OfferedCategory => ({
  id,
  name: id,
  parent_id,
  product_count,
  already_imported: false,
})
const categories = [
  category('Zupy', null, 1),
  category('Menu', null),
  category('Pizza', 'Menu', 4),
  category('Makarony', 'Menu', 3),
  category('Puste', 'Menu'),
  category('Desery', 'gone', 2),
]

it('chooses the categories of a branch that hold products, not the branch itself', () => {
  const tree = buildCategoryTree(categories)
  const outline = ({ category: { id }, totalProducts, children }: CategoryNode): unknown[] => [
    id,
    totalProducts,
    ...children.map(outline),
  ]
  // Puste is dropped as empty, Desery rises to the top because its parent is not listed, and Menu
  // adds up 3 and 4. Siblings come sorted by name.
  expect(tree.map(outline)).toEqual([
    ['Desery', 2],
    ['Menu', 7, ['Makarony', 3], ['Pizza', 4]],
    ['Zupy', 1],
  ])
  const menu = selectableIn(tree[1]!)
  // With part of the branch ticked, `tick` adds the rest; with all of it ticked, the next line
  // shows that it clears the branch.
  expect([...tick(new Set(['Pizza']), menu)]).toEqual(['Pizza', 'Makarony'])
  expect([...tick(new Set(['Pizza', 'Makarony']), menu)]).toEqual([])
})

it('keeps the till’s order of products and puts those without a category last', () => {
  const product = (id: string, category_id: string | null) => ({ id, name: id, category_id }) as OfferedProduct
  const products = [product('Cola', null), product('Carbonara', 'Makarony'), product('Diavola', 'Pizza')]
  const outline = (node: ProductNode): unknown[] => [
    node.category.name,
    node.branchProducts.map(({ id }) => id).join(' '),
    ...node.children.map(outline),
  ]
  // Diavola precedes Carbonara because Pizza comes before Makarony among the categories, although
  // the products are listed the other way round. Zupy and Desery are absent: the products passed
  // in decide, not `product_count`.
  expect(buildPosProductTree(categories, products, 'Bez kategorii').map(outline)).toEqual([
    ['Menu', 'Diavola Carbonara', ['Pizza', 'Diavola'], ['Makarony', 'Carbonara']],
    ['Bez kategorii', 'Cola'],
  ])
})
