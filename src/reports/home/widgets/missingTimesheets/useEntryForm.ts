import { usePlannedShiftForm } from '@/staff/worktime'
import type { MissingTimesheetEntry } from './missing'

/** Where the hours that are missing are entered, by who may do that. */
export function useEntryForm() {
  const plannedShiftForm = usePlannedShiftForm()
  return ({ schedule_id: id, ...entry }: Pick<MissingTimesheetEntry, 'schedule_id' | 'user_id' | 'branch_id'>) => {
    const form = plannedShiftForm({ id, ...entry })
    return form && `${form}&from=home`
  }
}
