/*
 * Reads and changes the expense categories of a branch. Two queries supply the screen with the
 * branch's categories and the other active branches; `useCategoryChanges` supplies the mutations.
 * Copying and importing follow the same path: read the names at the receiving end, keep what it
 * lacks, insert that. They add rows and never overwrite any, so repeating a finished copy adds
 * nothing.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import type { Row } from '@/core/client/tables'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useChange } from '@/core/queries/useChange'

export type ExpenseCategory = Row<'expense_categories'>
export type CategoryEntries = Pick<ExpenseCategory, 'name' | 'description' | 'color'>

interface Place {
  branchId: string
  organizationId: string
}

/** Its expenses are the costs of a vehicle, so every branch keeps it. */
export const isSystemCategory = ({ name }: Pick<ExpenseCategory, 'name'>) => name === 'Samochód'

export const useExpenseCategories = ({ branchId, organizationId }: Place) =>
  useQuery({
    queryKey: ['expense_categories', branchId],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('expense_categories')
          .select()
          .eq('organization_id', organizationId)
          .eq('branch_id', branchId)
          .order('created_at', 'desc'),
      ),
    staleTime: 5 * 60_000,
  })

export const useOtherBranches = ({ branchId, organizationId }: Place) =>
  useQuery({
    queryKey: ['other_branches', branchId, organizationId],
    // Only active branches are asked for, and not the current one, so an inactive branch is
    // offered neither as a source nor as a target.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('branches')
          .select(['id', 'name', 'display_order'])
          .eq('organization_id', organizationId)
          .eq('status', 'active')
          .neq('id', branchId)
          .order('display_order'),
      ),
    staleTime: 5 * 60_000,
  })
/**
 * Taken from the query's own result, so it follows the columns selected there.
 */
export type OtherBranch = NonNullable<ReturnType<typeof useOtherBranches>['data']>[number]

/**
 * Read outside `useQuery`, so the five minutes for which the listed categories count as fresh do
 * not apply to the comparison of names.
 */
const readCategories = (organizationId: string, branchId: string) =>
  fetchRows(
    backendClient
      .from('expense_categories')
      .select(['name', 'description', 'color'])
      .eq('organization_id', organizationId)
      .eq('branch_id', branchId),
  )

/** Categories of different branches are the same when their names are. */
const lacking = (known: CategoryEntries[], offered: CategoryEntries[]) => {
  // Names are compared exactly: with Rent known, an offer of Rent and Fuel leaves Fuel, while
  // "rent" would count as a new name. Description and colour play no part.
  const names = new Set(known.map(({ name }) => name))
  return offered.filter(({ name }) => !names.has(name))
}

export function useCategoryChanges({ branchId, organizationId }: Place) {
  const { t } = useLanguage()
  // Only the first part of the query key, which in React Query matches the lists of all branches.
  // A copy changes the lists of other branches, so naming this branch alone would not do.
  const renews = [['expense_categories']]
  const failed = t('toasts.error')
  const categories = () => backendClient.from('expense_categories')
  const addTo = async (branch: string, added: CategoryEntries[]) => {
    const place = { branch_id: branch, organization_id: organizationId }
    // Copying passes whole stored rows, so the three entries are picked out by hand. Otherwise the
    // id and the old branch would travel along with them.
    const rows = added.map(({ name, description, color }) => ({ name, description, color, ...place }))
    // An empty list sends no request and counts as 0, which is how a branch that lacks nothing
    // goes through.
    if (rows.length) await fetchData(categories().insert(rows))
    return rows.length
  }

  return {
    add: useChange((entries: CategoryEntries) => addTo(branchId, [entries]), {
      renews,
      done: t('toasts.categoryAdded'),
      failed,
      log: '[BranchProfile] Add category error:',
    }),
    update: useChange(
      ({ id, ...changes }: Partial<CategoryEntries> & { id: string }) =>
        fetchData(
          categories().update(changes).eq('id', id).eq('organization_id', organizationId).select(['id']).single(),
        ),
      {
        renews,
        done: t('toasts.categoryUpdated'),
        failed,
        log: '[BranchProfile] Update category error:',
      },
    ),
    remove: useChange(
      (id: string) => fetchData(categories().delete().eq('id', id).eq('organization_id', organizationId)),
      {
        renews,
        done: t('toasts.categoryDeleted'),
        failed,
        log: '[BranchProfile] Delete category error:',
      },
    ),
    /** Adds to other branches what they lack; one that fails does not hold up the others. */
    copyTo: useChange(
      async ({ own, targets }: { own: ExpenseCategory[]; targets: OtherBranch[] }) => {
        // Counts rows over all targets: three branches lacking 2, 0 and 1 categories give 3.
        let copied = 0
        const refused: string[] = []
        for (const { id, name } of targets) {
          // The catch sits inside the loop, so a refusal is noted by branch name and the next
          // branch still gets its turn.
          try {
            copied += await addTo(id, lacking(await readCategories(organizationId, id), own))
          } catch (error) {
            console.error(error)
            refused.push(name)
          }
        }
        // Thrown only after the last target was tried. What the other branches received stays,
        // although the whole change is reported as failed; the message lists those that refused,
        // such as "…: A, B".
        if (refused.length) throw new Error(`${t('branch.errorsDuringCopy')}: ${refused.join(', ')}`)
        return copied
      },
      {
        renews,
        done: (count) => notify.success(t('branch.categoriesCopiedToBranches', { count })),
        // Shows the text of the error thrown above, with the branch names in it; the general text
        // steps in only when the message is empty.
        failed: ({ message }) => message || failed,
        log: '[BranchProfile] Copy categories error:',
      },
    ),
    importFrom: useChange(
      async (source: string) => {
        // Neither read depends on the other, so they run together. If one fails, nothing has been
        // inserted yet.
        const [own, offered] = await Promise.all([
          readCategories(organizationId, branchId),
          readCategories(organizationId, source),
        ])
        // Without this an empty source would give 0 copied and 0 skipped, and be reported as if
        // all its categories were here already.
        if (!offered.length) throw new Error(t('branch.selectedBranchNoCategories'))
        const copied = await addTo(branchId, lacking(own, offered))
        // With 5 offered and 3 lacking, 3 are copied and 2 skipped.
        return { copied, skipped: offered.length - copied }
      },
      {
        renews,
        // Of 5 offered, 0 copied tells that all 5 exist, 3 copied names both numbers, and 5 copied
        // leaves out the skipped ones. The first test must come first, since skipped is above zero
        // there too.
        done: ({ copied, skipped }) => {
          if (!copied) notify.info(t('branch.allCategoriesAlreadyExist', { count: skipped }))
          else if (skipped) notify.success(t('branch.categoriesCopiedSkipped', { copied, skipped }))
          else notify.success(t('branch.categoriesCopied', { count: copied }))
        },
        failed: ({ message }) => message || failed,
        log: '[BranchProfile] Copy categories from error:',
      },
    ),
  }
}
