import { getBusinessDate } from '@/core/dates'

const keyOf = (branchId: string) => `fiscal_skipped_${branchId}`

/** Whether this device was told not to ask for the branch's fiscal reports again today. */
export function isReportSkippedToday(branchId: string): boolean {
  try {
    const mark = JSON.parse(localStorage.getItem(keyOf(branchId)) ?? 'null') as { date?: unknown } | null
    return mark?.date === getBusinessDate()
  } catch {
    return false
  }
}

export function skipReportToday(branchId: string): void {
  try {
    localStorage.setItem(keyOf(branchId), JSON.stringify({ date: getBusinessDate() }))
  } catch {
    // then it is asked for again after the next start
  }
}
