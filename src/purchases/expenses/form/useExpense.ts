/*
 * Reads a stored expense with its items and branch splits, its attachments, and what a form can
 * offer for the expense's branch. The attachments have a query of their own, so a list can ask for
 * them without reading the expense. The choices start from the lists of the branch and are then
 * completed with the register and vehicle that the stored expense already names.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { fetchData, fetchRows } from '@/core/queries'
import { useBranchRegisters } from '../shared/useBranchRegisters'
import type { StoredExpense } from './expense'

export async function readExpense(id: string): Promise<StoredExpense> {
  // The three reads run at once, and if one rejects, the whole does: no caller gets an expense
  // without its items or splits.
  const [expense, items, splits] = await Promise.all([
    fetchData(
      backendClient
        .from('expenses')
        .select([
          '*',
          { cash_registers: ['id', 'name', 'current_balance'] },
          { vehicles: ['id', 'brand', 'model', 'license_plate'] },
        ])
        .eq('id', id)
        .single(),
    ),
    fetchRows(backendClient.from('expense_items').select().eq('expense_id', id).order('created_at')),
    fetchRows(backendClient.from('expense_branch_splits').select().eq('expense_id', id).order('created_at')),
  ])
  return { expense, items, splits }
}

export const useExpense = (id: string, mayRead: boolean) =>
  useQuery({ queryKey: ['expense', id], queryFn: () => readExpense(id), enabled: mayRead })

/**
 * Nothing is read while isStored is false; the popover of the list passes whether it is open.
 * Opened again within a minute, it shows what was read before.
 */
export const useExpenseAttachments = (id: string, isStored: boolean) =>
  useQuery({
    queryKey: ['expense-attachments', id],
    queryFn: () =>
      fetchRows(backendClient.from('expense_attachments').select().eq('expense_id', id).order('created_at')),
    enabled: isStored,
    staleTime: 60_000,
  })

const fiveMinutes = { staleTime: 5 * 60_000 }

/**
 * Adds the named one at the end unless its id is offered already. With A and B offered and C
 * named, the result is A, B, C; with B named it stays A, B. While the list is still undefined it
 * stays undefined, so the named one is not shown as if it were the only choice.
 */
const withNamed = <One extends { id: string }>(offered: One[] | undefined, named: One | null | undefined) =>
  named && offered?.every(({ id }) => id !== named.id) ? [...offered, named] : offered

/** What can be chosen for an expense of this branch, and what it names already: a register may have closed since. */
export function useBranchChoices(branch: string | null, stored: StoredExpense['expense'] | undefined) {
  const organizationId = useOrganization().currentOrganization?.id
  // Both ids are asserted with "!" in the queries below, which holds only because neither runs
  // before both are known.
  const isWanted = { enabled: Boolean(branch && organizationId), ...fiveMinutes }
  // What the expense names counts only while its own branch is chosen; after a change of branch,
  // its old register and vehicle are not added to the other branch's lists.
  const named = stored?.branch_id === branch ? stored : undefined
  const registers = useBranchRegisters(branch)
  const vehicles = useQuery({
    queryKey: ['vehicles', branch],
    queryFn: () =>
      fetchRows(
        backendClient
          .from('vehicles')
          .select(['id', 'brand', 'model', 'license_plate'])
          .eq('organization_id', organizationId!)
          // one that belongs to no branch costs each of them
          .or((vehicle) => vehicle.eq('branch_id', branch!).is('branch_id', null))
          .eq('is_active', true)
          .order('brand'),
      ),
    ...isWanted,
  })
  return {
    categories: useQuery({
      queryKey: ['expense-categories', branch],
      queryFn: () =>
        fetchRows(
          backendClient.from('expense_categories').select(['id', 'name']).eq('branch_id', branch!).order('name'),
        ),
      ...isWanted,
    }),
    registers: withNamed(registers.data, named?.cash_registers),
    vehicles: withNamed(vehicles.data, named?.vehicles),
  }
}
export type BranchChoices = ReturnType<typeof useBranchChoices>
