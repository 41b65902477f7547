import { confirm, formatMoney } from '@/core/ui'
import { clearCart } from '../../cart/lines'
import { keepSale } from '../../cart/openSale'
import { sale } from '../../cart/state'
import { dueOf } from '../due'

/** Forgets what a card has paid once the guest has it back; false when the payment stays with the sale. */
export async function giveBack(): Promise<boolean> {
  const { openCharge } = sale.get()
  const { charged } = dueOf(sale.get())
  if (charged === 0 && !openCharge) return true
  const isReturned = await confirm({
    title: `Czy ${formatMoney(charged || openCharge!.amount)} wróciło na kartę gościa?`,
    text: charged
      ? 'Gość zapłacił już kartą za ten rachunek. Zrób najpierw zwrot na terminalu, inaczej straci te pieniądze.'
      : 'Terminal nie potwierdził ostatniej płatności. Sprawdź jego wydruk i zrób zwrot, jeśli pobrał pieniądze.',
    action: 'Gość ma pieniądze',
    keep: 'Zostaw płatność',
  })
  if (!isReturned) return false
  sale.set({ chargedPayments: [], openCharge: null })
  await keepSale()
  return true
}

/** Takes everything off the bill, but never a guest's money with it. */
export async function clearSale(): Promise<void> {
  if (await giveBack()) clearCart()
}
