/*
 * Checks the order in which startChoices picks a branch's first category.
 */
import { expect, it } from 'vitest'
import { type BranchCosts, startChoices } from './startChoices'

it('begins with the category of the branch’s rule, else with its namesake', () => {
  const costs = ['a', 'b', 'c'].map((branch_id) => ({ branch_id }) as BranchCosts)
  const categories = [
    { id: 'a1', name: 'Food', branch_id: 'a' },
    { id: 'a2', name: 'Rent', branch_id: 'a' },
    { id: 'b1', name: 'Rent', branch_id: 'b' },
    { id: 'c1', name: 'Other', branch_id: 'c' },
  ]
  const rule = (default_branch_id: string, default_category_id: string, name: string, is_active = true) => ({
    is_active,
    default_branch_id,
    default_category_id,
    expense_categories: { name },
  })
  // Branch a follows its own rule although Food matches there too. Branch b has no Food, so Rent
  // gives b1. The rule for c is inactive and counts for nothing, hence null.
  const rules = [rule('c', 'c1', 'Other', false), rule('d', 'd1', 'Food'), rule('a', 'a2', 'Rent')]
  expect(startChoices(costs, categories, rules)).toEqual({ a: 'a2', b: 'b1', c: null })
})
