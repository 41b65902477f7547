import type { Procedures, Tables } from '@/core/client/schema'

export type Register = Tables['cash_registers']['row']
export type ListedRegister = Procedures['get_organization_cash_registers_paginated']['rows']['row']
export type Movement = Procedures['get_cash_register_transactions_paginated']['rows']['row']

/** Money in: a KP. */
export const isReceiptType = (kind: string) => kind === 'receipt' || kind === 'income'
/** Money out: a KW. */
export const isPaymentType = (kind: string) => kind === 'payment' || kind === 'expense'
