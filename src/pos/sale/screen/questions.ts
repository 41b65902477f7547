import type { TerminalPaymentArgs, TerminalPaymentOutcome } from '@/pos/terminals'
import { createStore, useStore } from '@/core/store'

/** What is asked of the cashier about the amount that a card terminal is to charge. */
export interface TipCashbackRequest {
  amount: number
  askTip: boolean
  askCashback: boolean
  cashbackMax: number
}

interface Questions {
  terminalPaymentRequest: { asked: TerminalPaymentArgs; answer: TerminalPaymentOutcome }
  blikRequest: { asked: number; answer: string | null }
  tipCashbackRequest: { asked: TipCashbackRequest; answer: { tip: number; cashback: number } | null }
}

type Open = { [Name in keyof Questions]: Questions[Name]['asked'] | null }

const open = createStore<Open>({ terminalPaymentRequest: null, blikRequest: null, tipCashbackRequest: null })
const waiting: { [Name in keyof Questions]?: (answer: Questions[Name]['answer']) => void } = {}

const ask =
  <Name extends keyof Questions>(name: Name) =>
  (asked: Questions[Name]['asked']): Promise<Questions[Name]['answer']> =>
    new Promise((resolve) => {
      waiting[name] = resolve as (typeof waiting)[Name]
      open.set({ [name]: asked } as Partial<Open>)
    })

/**
 * Questions of a running checkout, each with its dialog on the sale screen. One is open at a time; the terminal's dialog
 * shows how the payment ended until `closeTerminalPayment`.
 */
export const runTerminalPayment = ask('terminalPaymentRequest')
/** Six or nine digits, or nothing. */
export const askBlikCode = ask('blikRequest')
export const askTipAndCashback = ask('tipCashbackRequest')

export const closeTerminalPayment = (): void => open.set({ terminalPaymentRequest: null })

/** Only the first answer counts. */
export function answer<Name extends keyof Questions>(name: Name, given: Questions[Name]['answer']): void {
  const resolve = waiting[name]
  delete waiting[name]
  if (name !== 'terminalPaymentRequest') open.set({ [name]: null } as Partial<Open>)
  resolve?.(given)
}

export const useQuestion = <Name extends keyof Questions>(name: Name): Open[Name] =>
  useStore(open, (state) => state[name])
