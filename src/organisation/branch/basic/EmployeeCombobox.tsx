/*
 * Turns employee rows into the options of a searchable select, and passes on the control props it
 * does not use itself, so that a form field can be spread onto it.
 */
import { useLanguage } from '@/core/texts'
import { type Option, SearchSelect } from '@/core/ui'

interface Employee {
  id: string
  full_name: string | null
  email: string | null
  position: string | null
}

/** One of the employees, found by name, e-mail or position. Nobody is the empty text. */
export function EmployeeCombobox({
  value,
  onValueChange,
  employees,
  placeholder,
  emptyText,
  allowClear = true,
  ...control
}: {
  value: string | null
  onValueChange: (id: string) => void
  employees: readonly Employee[]
  placeholder?: string
  emptyText?: string
  allowClear?: boolean
  disabled?: boolean
}) {
  const { t } = useLanguage()
  // With the name Ann and the position Cook, the chosen label is "Ann (Cook)". A null or empty
  // position leaves just "Ann", and the note then shows the text for no position.
  const options = employees.map(({ id, full_name, email, position }): Option<string> => {
    const name = full_name ?? ''
    return {
      value: id,
      label: name,
      chosenLabel: position ? `${name} (${position})` : name,
      note: `${position || t('employeeCombobox.noPosition')} • ${email ?? ''}`,
      words: `${email ?? ''} ${position ?? ''}`,
    }
  })
  // The entry for nobody comes first, and is there only while someone is chosen and clearing is
  // allowed.
  return (
    <SearchSelect
      {...control}
      options={allowClear && value ? [{ value: '', label: t('employeeCombobox.noManager') }, ...options] : options}
      value={value}
      onValueChange={onValueChange}
      placeholder={placeholder ?? t('employeeCombobox.selectEmployee')}
      searchPlaceholder={t('employeeCombobox.searchPlaceholder')}
      nothingFound={emptyText ?? t('employeeCombobox.noEmployeesFound')}
    />
  )
}
