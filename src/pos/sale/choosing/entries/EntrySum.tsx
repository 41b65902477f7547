import { formatMoney } from '@/core/ui'

export const EntrySum = ({ amount }: { amount: number }) => (
  <p className="k-total">
    Razem <b>{formatMoney(amount)}</b>
  </p>
)
