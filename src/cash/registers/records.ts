import type { Procedures, Tables } from '@/core/client/schema'

/** As whoever looks after the cash reads it; others do not learn what lies in it. */
export type Register = Tables['cash_registers']['row'] & { current_balance: number }
export type RegisterWithBranch = Register & { branches: { name: string } | null }
export type ListedRegister = Procedures['get_organization_cash_registers_paginated']['rows']['row']
export type Movement = Procedures['get_cash_register_transactions_paginated']['rows']['row']

/** Money in: a KP. */
export const isReceiptType = (kind: string) => kind === 'receipt' || kind === 'income'
/** Money out: a KW. */
export const isPaymentType = (kind: string) => kind === 'payment' || kind === 'expense'

/** A wage ends with the name of who got it, who stands as its author anyway. */
export function descriptionOf({ description, creator_name }: Movement): string {
  const ending = ` - ${creator_name}`
  return description?.endsWith(ending) ? description.slice(0, -ending.length) : (description ?? '')
}

/** Who changed a movement after somebody else had booked it. */
export const editorOf = ({ created_by, updated_by, updater_name }: Movement) =>
  updated_by === created_by ? null : updater_name
