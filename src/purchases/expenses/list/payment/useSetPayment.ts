import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'
import type { PaymentStatus } from '../../shared/payment'
import { useRenewExpenses } from '../../shared/useRenewExpenses'

/** An expense as the screen shows it: one that has changed since is left alone. */
export interface ShownExpense {
  id: string
  amount_gross?: number
  payment_status: string
}

/** Sets how expenses were paid, and gives the ids of those that it did. */
export function useSetPayment() {
  const renew = useRenewExpenses()
  return async (
    expenses: ShownExpense[],
    status: PaymentStatus,
    day: string | null,
    cashRegister: string | null = null,
  ): Promise<string[]> => {
    try {
      return await fetchData(
        backendClient.call('set_expense_payment', {
          p_expenses: expenses,
          p_payment_status: status,
          p_payment_date: day,
          p_cash_register_id: cashRegister,
        }),
      )
    } finally {
      // also when no answer came: it may have been done
      await renew()
    }
  }
}
