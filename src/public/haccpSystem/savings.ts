import { inWholeZloty, parseCalculatorInput } from '../calculators/numbers'

export interface HaccpSavingsEstimate {
  monthlyHours: number
  laborSaving: number
  annualLoss: number
  annualMandate: number
  totalAnnual: number
}

/** Whole złoty a year but for the month's hours and labour. The page lists what these figures assume. */
export function computeHaccpSavings(devices: number, wage: number, riskLevel: number): HaccpSavingsEstimate {
  const hours = (devices * 2 * 2 * 30 + 600) / 60
  // 70 %, without the rest that 0.7 leaves before a half
  const laborSaving = Math.round((hours * wage * 7) / 10)
  const annualLoss = riskLevel * 2200
  const annualMandate = { 3: 8000, 2: 3000 }[riskLevel] ?? 1000
  return {
    monthlyHours: Math.round(hours),
    laborSaving,
    annualLoss,
    annualMandate,
    totalAnnual: 12 * laborSaving + annualLoss + annualMandate,
  }
}

export const startingVenue = { devices: '6', wage: '35', risk: '2' }

/** The results as the page shows them. */
export function describeHaccpSavings(entry: (name: keyof typeof startingVenue) => string) {
  const [devices, wage, risk] = (['devices', 'wage', 'risk'] as const).map((name) =>
    Math.max(0, parseCalculatorInput(entry(name))),
  )
  const estimate = computeHaccpSavings(devices!, wage!, risk!)
  return {
    total: inWholeZloty(estimate.totalAnnual),
    hours: `${estimate.monthlyHours} h`,
    labor: inWholeZloty(estimate.laborSaving),
    loss: inWholeZloty(estimate.annualLoss),
    mandate: inWholeZloty(estimate.annualMandate),
  }
}
