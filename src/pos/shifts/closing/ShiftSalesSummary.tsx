/*
 * Shows a shift's sales by way of payment, with voided amounts beneath each and a total at the
 * end. The figures come ready from the stats; nothing is added up here.
 */
import { formatMoney } from '@/core/ui'
import { Figure } from '../count/Figures'
import type { ShiftStats } from '../shift/shiftStats'

/**
 * The voided line appears only above 0, indented under the sales it belongs to and marked as
 * deducted.
 */
function Sales({ name, amount, voided }: { name: string; amount: number; voided: number }) {
  return (
    <>
      <Figure name={name} amount={amount} />
      {voided > 0 && (
        <div className="pl-4 text-sm text-red">
          <Figure name="anulowane" amount={voided} deducted />
        </div>
      )}
    </>
  )
}

export function ShiftSalesSummary({ stats }: { stats: ShiftStats }) {
  // Cash and card are shown even at 0. Delivery and transfers need a sale or a voided amount, so a
  // shift whose only delivery was voided still lists that row.
  const { cashSales, cardSales, deliverySales, transferSales } = stats
  const { voidedCash, voidedCard, voidedDelivery, voidedTransfer, voidedCount, voidedAmount } = stats
  return (
    <section>
      <h3 className="mb-1">Podsumowanie sprzedaży</h3>
      <Sales name="Gotówka" amount={cashSales} voided={voidedCash} />
      <Sales name="Karta" amount={cardSales} voided={voidedCard} />
      {(deliverySales > 0 || voidedDelivery > 0) && (
        <Sales name="Dostawcy" amount={deliverySales} voided={voidedDelivery} />
      )}
      {(transferSales > 0 || voidedTransfer > 0) && (
        <Sales name="Przelewy" amount={transferSales} voided={voidedTransfer} />
      )}
      <Figure name={`Razem (${stats.ordersCount} zam.)`} amount={stats.totalSales} strong />
      {voidedCount > 0 && (
        <p className="text-sm text-red">
          w tym {voidedCount} anulowanych na {formatMoney(voidedAmount)}
        </p>
      )}
    </section>
  )
}
