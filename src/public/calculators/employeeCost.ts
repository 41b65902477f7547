import { inLongZloty, parseCalculatorInput } from './numbers'

/** What an employer pays on top of the gross wage for an employee, and for a contractor who is insured in full. */
const EMPLOYMENT_RATE = 0.2048
const MANDATE_RATE = 0.2048

export function computeEmployeeCost(grossWage: string, contract: string, hours: string) {
  const gross = Math.max(0, parseCalculatorInput(grossWage))
  const contributions = gross * (contract === 'mandate' ? MANDATE_RATE : EMPLOYMENT_RATE)
  const total = gross + contributions
  const worked = parseCalculatorInput(hours)
  return {
    contributions: inLongZloty(contributions),
    month: inLongZloty(total),
    year: inLongZloty(total * 12),
    hour: worked > 0 ? inLongZloty(total / worked) : '—',
  }
}

export const startingEmployee = { wage: '6000', contract: 'employment', hours: '160' }
