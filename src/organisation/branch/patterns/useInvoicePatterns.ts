/*
 * Reads a branch's invoice patterns, their next numbers and the patterns of other branches, and
 * offers the mutations that change them. Updates of a stored row go through one helper, change,
 * while adding and removing address the table directly. Where a counter is typed, countFrom stores
 * the month and year of its last reset beside it, so that both always move together.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { useChange } from '@/core/queries/useChange'
import { countFrom, type InvoicePattern, prefixOf } from './numbering'

interface Place {
  branchId: string
  organizationId: string
}

/** What the dialog fills in. */
export type PatternEntries = Pick<
  InvoicePattern,
  'name' | 'pattern' | 'invoice_type' | 'current_number' | 'is_default' | 'reset_yearly' | 'reset_monthly'
>

const numberingOf = (branchId: string) =>
  fetchRows(backendClient.call('invoice_numbering', { p_branch_id: branchId, p_adds_usual: false }))

export const useInvoicePatterns = ({ branchId, organizationId }: Place) =>
  useQuery({
    queryKey: ['invoice_patterns', branchId],
    // Newest first, so a pattern that was just added heads the list.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('invoice_patterns')
          .select()
          .eq('organization_id', organizationId)
          .eq('branch_id', branchId)
          .order('created_at', 'desc'),
      ),
    staleTime: 5 * 60_000,
  })

/** The numbers that the branch's next invoices get, by pattern. */
export const useNextNumbers = ({ branchId }: Place, isNumbering: boolean) =>
  useQuery({
    queryKey: ['invoice_patterns', 'next', branchId],
    // Makes an object keyed by pattern id: a row with id 'a' and next_number n becomes { a: n },
    // and no rows give {}. A list of patterns can then look up each number directly.
    queryFn: async () =>
      Object.fromEntries((await numberingOf(branchId)).map(({ id, next_number }) => [id, next_number])),
    enabled: isNumbering,
  })

/** How the company's other branches number their invoices. */
export const usePatternsElsewhere = ({ branchId, organizationId }: Place) =>
  useQuery({
    queryKey: ['invoice_patterns', 'elsewhere', branchId],
    // The branch itself is left out, and each row brings just its pattern and the name of its
    // branch.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('invoice_patterns')
          .select(['pattern', { branches: ['name'] }])
          .eq('organization_id', organizationId)
          .neq('branch_id', branchId),
      ),
    staleTime: 5 * 60_000,
  })

/** The changes of a branch's patterns; the backend keeps one default for each type. */
export function usePatternChanges({ branchId, organizationId }: Place) {
  const { t } = useLanguage()
  // This one-part key is the beginning of all three query keys above, so by prefix matching it
  // covers the list, the 'next' numbers and the 'elsewhere' patterns. A new query on patterns
  // should begin its key the same way.
  const renews = [['invoice_patterns']]
  const patterns = () => backendClient.from('invoice_patterns')
  // The row must match both the id and the organization, so an id that belongs to another
  // organization changes nothing.
  const change = (id: string, changes: Partial<InvoicePattern>) =>
    fetchData(patterns().update(changes).eq('id', id).eq('organization_id', organizationId).select(['id']).single())

  // Typing 12 as the last number in March stores current_number 12 with last_reset_month 3 and the
  // current year. The update compares with undefined and not by truthiness, so a typed 0 still
  // sets the counter, while an edit that leaves the number out does not touch the reset fields.
  return {
    add: useChange(
      async ({ current_number, is_default, ...entries }: PatternEntries) => {
        // is_default is taken out of the entries beforehand, so the insert does not mention it.
        const { id } = await fetchData(
          patterns()
            .insert({
              ...entries,
              ...countFrom(current_number),
              prefix: prefixOf(entries.pattern, entries.name),
              branch_id: branchId,
              organization_id: organizationId,
            })
            .select(['id'])
            .single(),
        )
        // A second step, because change needs the id that the insert returns. It writes the flag
        // in the same way as makeDefault.
        if (is_default) await change(id, { is_default })
      },
      {
        renews,
        done: t('toasts.patternAdded'),
        failed: t('toasts.error'),
        log: '[BranchProfile] Add pattern error:',
      },
    ),
    update: useChange(
      ({ id, ...changes }: Partial<PatternEntries> & { id: string; prefix: string }) =>
        change(id, {
          ...changes,
          ...(changes.current_number !== undefined && countFrom(changes.current_number)),
        }),
      {
        renews,
        done: t('toasts.patternUpdated'),
        failed: t('toasts.error'),
        log: '[BranchProfile] Update pattern error:',
      },
    ),
    // reading what comes next makes what lacks
    addMissing: useChange(() => numberingOf(branchId), {
      renews,
      done: t('invoicePatterns.usualAdded'),
      failed: t('invoicePatterns.usualFailed'),
      log: 'Error adding default patterns:',
    }),
    makeDefault: useChange((id: string) => change(id, { is_default: true }), {
      renews,
      done: t('invoicePatterns.defaultSet'),
      failed: t('invoicePatterns.defaultFailed'),
    }),
    setCounter: useChange(
      ({ id, current_number }: { id: string; current_number: number }) => change(id, countFrom(current_number)),
      { renews, done: t('invoicePatterns.counterSaved'), failed: t('invoicePatterns.counterFailed') },
    ),
    remove: useChange(
      (id: string) => fetchData(patterns().delete().eq('id', id).eq('organization_id', organizationId)),
      { renews, done: t('toasts.patternDeleted'), failed: t('toasts.error') },
    ),
  }
}
