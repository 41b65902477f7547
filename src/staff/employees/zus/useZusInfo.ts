import type { EmployeeHere } from '../documents/kinds'
import { useSavedAtOnce } from '../savedAtOnce/useSavedAtOnce'

/** The employee's social insurance and tax office, as the company notes them. */
export const useZusInfo = (employee: EmployeeHere) =>
  useSavedAtOnce(
    'employee_zus_info',
    employee,
    { zus_status: 'nie_student', student_until_date: null, tax_office: null },
    { add: 'zusTab.errorSavingZus', change: 'zusTab.errorUpdatingZus' },
  )
