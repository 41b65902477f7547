import { useLanguage } from '@/core/texts'
import { yearsAndMonthsSince } from './age'

/** "22 lata, 8 miesięcy"; nothing for a day that has not come yet. */
export function useAge() {
  const { count } = useLanguage()
  return function formatYearsMonths(birthDate: string): string {
    const { years, months } = yearsAndMonthsSince(birthDate)
    if (years < 0) return ''
    const parts = [years > 0 && count(years, 'employee.ageYears'), months > 0 && count(months, 'employee.ageMonths')]
    return parts.filter(Boolean).join(', ') || count(0, 'employee.ageMonths')
  }
}
