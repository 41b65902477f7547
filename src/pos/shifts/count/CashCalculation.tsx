/*
 * Lists the parts of the expected cash line by line and ends with the total, which comes
 * ready-made from the caller and is not added up here.
 */
import type { ShiftStats } from '../shift/shiftStats'
import { Figure } from './Figures'

/** How much cash should be in the drawer, and why. */
export const CashCalculation = ({
  openingCash,
  stats,
  expectedCash,
}: {
  openingCash: number
  /**
   * Deductions come in as positive amounts and get their minus in Figure; transfers and register
   * movements are left out at zero.
   */
  stats: ShiftStats
  expectedCash: number
}) => (
  <>
    <Figure name="Stan początkowy" amount={openingCash} />
    <Figure name="+ Sprzedaż gotówkowa" amount={stats.cashSales} />
    {stats.cashOut > 0 && <Figure name="- Przeniesienia do sejfu" amount={stats.cashOut} deducted />}
    {stats.directRegisterIn > 0 && <Figure name="+ Wpłaty w module kas" amount={stats.directRegisterIn} />}
    {stats.directRegisterOut > 0 && <Figure name="- Wypłaty w module kas" amount={stats.directRegisterOut} deducted />}
    <Figure name="= Oczekiwana gotówka" amount={expectedCash} strong />
  </>
)
