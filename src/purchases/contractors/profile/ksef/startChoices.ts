import type { Procedures } from '@/core/client/schema'

export type BranchCosts = Procedures['get_contractor_expense_category_stats']['rows']['row']

export interface BranchCategory {
  id: string
  name: string
  branch_id: string
}

/** What the KSeF rule of a supplier says of categories. */
interface Rule {
  is_active: boolean
  default_branch_id: string | null
  default_category_id: string | null
  expense_categories: { name: string } | null
}

/** By branch, the category to set; null leaves its expenses alone. */
export type CategoryChoices = Record<string, string | null>

/** Begins with what the supplier's rules say for the branch, or with a category there of the same name as theirs. */
export const startChoices = (costs: BranchCosts[], categories: BranchCategory[], rules: Rule[]): CategoryChoices =>
  Object.fromEntries(
    costs.map(({ branch_id }) => {
      const own = categories.filter((category) => category.branch_id === branch_id)
      const active = rules.filter((rule) => rule.is_active && rule.default_category_id)
      const ruled = active.find((rule) => rule.default_branch_id === branch_id)?.default_category_id
      const alike = active
        .map((rule) => own.find(({ name }) => name === rule.expense_categories?.name))
        .find((category) => category !== undefined)
      return [branch_id, own.some(({ id }) => id === ruled) ? ruled! : (alike?.id ?? null)]
    }),
  )
