/*
 * Describes the data that goes in and out when a shift is opened, counted and closed. The last
 * block ties these shapes to named parameters and columns of the backend schema, so that calls and
 * rows are checked against them.
 */
import type { Row } from '@/core/client/tables'

export type CashierShift = Row<'pos_cashier_shifts'>

/** Notes or coins of one value. */
export interface CountedPieces {
  denomination: number
  quantity: number
  total_value: number
}

export interface OpenShiftRequest {
  branchId: string
  cashRegisterId: string | null
  terminalId: string | null
  openingCash: number
  notesOpen: string | null
  denominations: CountedPieces[] | null
}

/**
 * Null denominations leave the closing cash as a bare sum, without the pieces it is made of.
 */
export interface ConfirmCashRequest {
  closingCash: number
  denominations: CountedPieces[] | null
}

export interface PlatformSales {
  platform: string
  pos_amount: number
  declared_amount: number
}

/**
 * Closing takes the same cash count as confirming and adds the declared amounts to it.
 */
export interface CloseShiftRequest extends ConfirmCashRequest {
  terminalCardAmount: number
  declaredDeliveryAmount: number
  declaredTransferAmount: number
  deliverySales: PlatformSales[]
  notesClose: string | null
  /** by "terminal", or "delivery_" and a platform's id */
  photos: Record<string, File> | null
}

/** The shift that somebody else left open on a register. */
export interface RegisterBusyInfo {
  shiftId: string
  userId: string
  userName: string
  openedAt: string
  ordersCount: number
  totalSales: number
}

/**
 * Keys join a function and its parameter, or a table and its column, with a dot.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    'open_cashier_shift.p_denominations': readonly CountedPieces[]
    'confirm_shift_cash.p_denominations': readonly CountedPieces[]
    'close_cashier_shift.p_denominations': readonly CountedPieces[]
    'close_cashier_shift.p_delivery_sales': readonly PlatformSales[]
    'pos_cashier_shifts.delivery_sales': PlatformSales[]
    'pos_cashier_shifts.attachments': Record<string, string>
  }
}
