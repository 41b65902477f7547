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
  terminalPayment: { asked: TerminalPaymentArgs; answer: TerminalPaymentOutcome }
  blikCode: { asked: number; answer: string | null }
  tipAndCashback: { asked: TipCashbackRequest; answer: { tip: number; cashback: number } | null }
}

type Open = { [Name in keyof Questions]: Questions[Name]['asked'] | null }

const open = createStore<Open>({ terminalPayment: null, blikCode: null, tipAndCashback: null })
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
export const runTerminalPayment = ask('terminalPayment')
/** Six or nine digits, or nothing. */
export const askBlikCode = ask('blikCode')
export const askTipAndCashback = ask('tipAndCashback')

export const closeTerminalPayment = (): void => open.set({ terminalPayment: null })

/** Only the first answer counts. */
export function answer<Name extends keyof Questions>(name: Name, given: Questions[Name]['answer']): void {
  const resolve = waiting[name]
  delete waiting[name]
  if (name !== 'terminalPayment') open.set({ [name]: null } as Partial<Open>)
  resolve?.(given)
}

export const useQuestion = <Name extends keyof Questions>(name: Name): Open[Name] =>
  useStore(open, (state) => state[name])
