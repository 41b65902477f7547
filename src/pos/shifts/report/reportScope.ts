import type { Day } from '@/core/ui'

/** What all tabs of the cashier report page look at. */
export interface ReportScope {
  branchId: string
  dateFrom: Day | null
  dateTo: Day | null
  /** null is everybody */
  cashierId: string | null
  isManager: boolean
}
