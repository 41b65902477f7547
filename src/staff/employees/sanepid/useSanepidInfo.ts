import type { EmployeeHere } from '../documents/kinds'
import { useSavedAtOnce } from '../savedAtOnce/useSavedAtOnce'

/** What the company knows of the employee's sanitary booklet. */
export const useSanepidInfo = (employee: EmployeeHere) =>
  useSavedAtOnce(
    'employee_sanepid_info',
    employee,
    {
      is_required: false,
      has_certificate: 'nie',
      certificate_from_date: null,
      certificate_to_date: null,
      in_progress_until_date: null,
    },
    { add: 'sanepidTab.errorSavingSanepid', change: 'sanepidTab.errorUpdatingSanepid' },
  )
