/*
 * Builds the short notes that stand beside the parts of a branch page. Some come from the branch
 * record, which the caller already has, and others from a summary that the backend counts. Until
 * the summary arrives its parts are left out, so the notes fill up in two steps.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { type TextIn, useLanguage } from '@/core/texts'
import { useKitTexts } from '@/core/ui'
import type { BranchRecord } from './record'

/** What a branch holds, and whether it can sell. */
export const useBranchSummary = (branchId: string) =>
  useQuery({
    queryKey: ['branch', branchId, 'summary'],
    // The backend function answers with rows; the summary is the first of them.
    queryFn: async () => (await fetchRows(backendClient.call('get_branch_summary', { p_branch_id: branchId })))[0],
  })

/** What each part of the page holds, in a few words for its line in the index. */
export function useNotes(branch: BranchRecord) {
  const { t, count } = useLanguage()
  // The names come as one string parted by spaces, so a closed day serves as an index into the
  // list, counted from 0.
  const weekdays = useKitTexts().weekdays.split(' ')
  const summary = useBranchSummary(branch.id)
  const found = summary.data
  // Gives an empty string for zero as well as for a missing amount, so no note says that there are
  // none.
  const some = (amount: number | null | undefined, key: TextIn<'branch.holds'>) =>
    amount ? count(amount, `branch.holds.${key}`) : ''
  const closed = (found?.closed_days ?? []).map((day) => weekdays[day]).join(', ')
  // Joins what is there and skips the rest: a street without a known manager gives the street
  // alone, with no comma.
  const all = (...words: (string | null | undefined)[]) => words.filter(Boolean).join(', ')

  // The city stands in only where there is no street. The position is compared with null because 0
  // is a valid latitude or longitude and would otherwise pass for none.
  const notes: Record<string, string> = {
    basic: all(branch.address_street || branch.address_city, found?.manager),
    invoice: all(
      t(`branchCompany.methods.${branch.invoice_payment_method}`),
      count(branch.invoice_payment_days, 'branch.holds.days'),
    ),
    categories: some(found?.categories, 'categories'),
    nfc: all(
      some(found?.tags, 'tags'),
      branch.latitude !== null && branch.longitude !== null
        ? t('branch.holds.radius', { radius: branch.location_radius_meters })
        : t('branch.holds.noPosition'),
    ),
    devices: some(found?.devices, 'devices'),
    b2b: t(branch.b2b_auto_receipt ? 'branch.holds.receivesItself' : 'branch.holds.receivesByHand'),
    employees: some(found?.employees, 'employees'),
    hours: all(found?.usual_hours, closed && `${closed} ${t('branch.holds.closed')}`),
    staffing: some(found?.requirements, 'requirements'),
  }
  return { notes, summary: found, renewNotes: () => void summary.refetch() }
}
