import { inWholeZloty, parseCalculatorInput } from '../calculators/numbers'

export interface StaffPackageSavingsEstimate {
  managerHours: number
  managerSaving: number
  errorLoss: number
  mandate: number
  annual: number
}

/** Whole złoty: a month's savings, a year's risk and their sum. The page lists what these figures assume. */
export function computeStaffPackageSavings(staff: number, rate: number, level: number): StaffPackageSavingsEstimate {
  const managerHours = 28
  // shares in whole numbers leave no rest before a half: 1.6 × 80 %, and 1.5 % of 160 hours each
  const managerSaving = Math.round((managerHours * rate * 16 * 8) / 100)
  const errorLoss = Math.round((staff * 160 * rate * 15) / 1000)
  const mandate = { 3: 12_000, 2: 5000 }[level] ?? 1500
  return { managerHours, managerSaving, errorLoss, mandate, annual: 12 * managerSaving + 12 * errorLoss + mandate }
}

export const startingTeam = { staff: '15', rate: '35', level: '2' }

/** The results as the page shows them. */
export function describeStaffPackageSavings(entry: (name: keyof typeof startingTeam) => string) {
  const [staff, rate, level] = (['staff', 'rate', 'level'] as const).map((name) =>
    Math.max(0, parseCalculatorInput(entry(name))),
  )
  const estimate = computeStaffPackageSavings(staff!, rate!, level!)
  return {
    annual: inWholeZloty(estimate.annual),
    hours: `${estimate.managerHours} h`,
    manager: inWholeZloty(estimate.managerSaving),
    errors: inWholeZloty(estimate.errorLoss),
    mandate: inWholeZloty(estimate.mandate),
  }
}
