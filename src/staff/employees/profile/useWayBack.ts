import { useSearchParams } from 'react-router'
import { useLanguage } from '@/core/texts'

/** To the list as it stood when the employee was opened. */
export function useWayBack() {
  const { t } = useLanguage()
  const [address] = useSearchParams()
  const list = new URLSearchParams(address)
  list.delete('tab')
  return { to: `/dashboard/employees${list.size ? `?${list}` : ''}`, label: t('employee.backToList') }
}
