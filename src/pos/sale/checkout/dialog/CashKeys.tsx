/*
 * Pad for the cash a guest hands over, worked by touch or by keyboard. Banknote buttons replace
 * the amount and keys extend it, and both write through `receive`, which keeps the payment method
 * in step with the amount.
 */
import { Delete } from 'lucide-react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { type TextKey, useLanguage } from '@/core/texts'
import { Button, formatAmount } from '@/core/ui'
import { sale, useSale } from '../../cart/state'
import { dueOf } from '../due'
import { usePaymentMethods } from '../methods'
import { typed } from './change'

const QUICK_CASH_AMOUNTS = [10, 20, 50, 100, 200]
/**
 * Serves both as the order of the buttons and as the list of keyboard keys that are let through.
 */
const keys = ['7', '8', '9', '4', '5', '6', '1', '2', '3', ',', '0', 'Backspace']
const spoken: Readonly<Record<string, TextKey | undefined>> = { ',': 'till.comma', Backspace: 'till.deleteDigit' }

/** What the guest hands over. Whoever types an amount of cash pays in cash. */
export function CashKeys() {
  const { t } = useLanguage()
  const methods = usePaymentMethods()
  const due = useSale((state) => dueOf(state).amount)
  const chosen = useSale((state) => state.paymentMethodCode)
  const isCounting = methods.some((method) => method.is_cash_based && method.code === chosen)
  // the first digit after a banknote begins a new amount
  const isWhole = useRef(false)
  // Reads the method from the store at the time of the press. A method that is cash-based already
  // stays; otherwise the first cash-based one is chosen and the platform cleared. Without any such
  // method only the amount changes.
  const receive = (receivedAmount: string) => {
    const isCash = methods.some((method) => method.is_cash_based && method.code === sale.get().paymentMethodCode)
    const cash = methods.find((method) => method.is_cash_based)
    sale.set({ receivedAmount, ...(!isCash && cash && { paymentMethodCode: cash.code, platformSource: null }) })
  }
  const give = (amount: string) => {
    receive(amount)
    isWhole.current = true
  }
  // After the 50 button, pressing 7 starts from an empty amount instead of adding to the 50; the
  // next digit then follows the 7.
  const press = (key: string) => {
    receive(typed(isWhole.current ? '' : sale.get().receivedAmount, key))
    isWhole.current = false
  }
  const pad = useRef<HTMLFieldSetElement>(null)
  // The listener is attached once, yet through the effect event it sees the `chosen` and
  // `isCounting` of the latest render.
  const onKeyDown = useEffectEvent((event: KeyboardEvent) => {
    const key = event.key === '.' ? ',' : event.key
    const target = event.target as Element
    if (!keys.includes(key) || event.ctrlKey || event.metaKey || target.matches('input, textarea')) return
    // what a scanner types while a card pays is no cash, nor is what another dialog asks for
    if ((chosen && !isCounting) || !pad.current!.closest('[role=dialog]')?.contains(target)) return
    press(key)
  })
  useEffect(() => {
    document.addEventListener('keydown', onKeyDown)
    return () => document.removeEventListener('keydown', onKeyDown)
  }, [])
  return (
    <fieldset ref={pad} className="k-keys" data-idle={isCounting ? undefined : ''} aria-label={t('till.fromGuest')}>
      <div className="k-keys__quick">
        <Button onClick={() => give(formatAmount(due).replace(/\s/g, ''))}>{t('till.exact')}</Button>
        {QUICK_CASH_AMOUNTS.map((amount) => (
          <Button key={amount} onClick={() => give(String(amount))}>
            {amount} zł
          </Button>
        ))}
      </div>
      {keys.map((key) => (
        <Button key={key} aria-label={spoken[key] && t(spoken[key])} onClick={() => press(key)}>
          {key === 'Backspace' ? <Delete aria-hidden /> : key}
        </Button>
      ))}
    </fieldset>
  )
}
