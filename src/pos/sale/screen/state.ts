import type { Row } from '@/core/client/tables'
import { createStore, useStore } from '@/core/store'
import type { ReceiptPrintOptions } from '@/pos/fiscal'

/** Where this device sells: the station's printer prints, its reports count. */
export type Station = Row<'pos_terminals'>

/** A paid order whose fiscal receipt was never confirmed. */
export interface MissingReceiptAlert {
  orderId: string
  /** of which payment; without it, the order's only one */
  receiptId: string | null
  orderNumber: number
  totalAmount: number
  /** code of the payment method */
  paymentMethod: string | null
  createdAt: string
  /** how many more such orders wait */
  remaining: number
  /** whether a till began to print it */
  isSent: boolean
  /** guests paid the bill in several parts, and it is voided as a whole or not at all */
  isPart: boolean
  /** what the printer said, when it has just refused; or where else to look */
  reason?: string
}

/** A receipt that did not print; its sale waits on the device. */
export interface ReceiptPrintFailure {
  orderId: string
  saleKey: string
  errorMessage: string
  receipt: ReceiptPrintOptions
  /** printed after the receipt, unless the printer does it itself */
  orderNumber: number | null
  opensCashDrawer: boolean
}

export interface IssuedInvoice {
  invoiceNumber: string
  orderNumber: number
  totalAmount: number
  /** in place of the receipt, or to the receipt of a private person */
  mode: 'replacement' | 'do-paragonu'
  invoiceId: string | null
  /** the organisation hands its invoices to KSeF */
  hasKsef: boolean
}

export interface ScreenState {
  selectedStation: Station | null
  /** print the fiscal receipt, and the order's number after it */
  autoPrint: boolean
  printOrderNumber: boolean

  searchText: string
  /** "all" until the categories are there */
  selectedCategoryId: string
  /** root category whose own categories are shown */
  expandedCategoryId: string | null
  viewMode: 'grid' | 'list'
  isFullscreen: boolean
  /** on a phone, the whole bill instead of its end */
  mobileCartOpen: boolean

  checkoutOpen: boolean
  /** a checkout or a kitchen send runs; neither starts while the other does */
  isProcessing: boolean

  /** of whoever sells; sales are booked to it */
  shiftId: string | null
  /** yesterday's fiscal report is still to be confirmed */
  fiscalGateOpen: boolean

  stationDialogOpen: boolean
  shiftDialogOpen: boolean
  orderHistoryOpen: boolean
  deliveryLoaderOpen: boolean
  pendingSheetOpen: boolean

  missingReceipt: MissingReceiptAlert | null
  receiptPrintError: ReceiptPrintFailure | null
  issuedInvoice: IssuedInvoice | null
  /** the tables come next, once the invoice's dialog is closed */
  navigateAfterInvoice: boolean
  /** once somebody has said what became of the receipt */
  tablesAfterReceipt: boolean
}

const initialState: ScreenState = {
  selectedStation: null,
  autoPrint: true,
  printOrderNumber: true,
  searchText: '',
  selectedCategoryId: 'all',
  expandedCategoryId: null,
  viewMode: 'grid',
  isFullscreen: false,
  mobileCartOpen: false,
  checkoutOpen: false,
  isProcessing: false,
  shiftId: null,
  fiscalGateOpen: false,
  stationDialogOpen: false,
  shiftDialogOpen: false,
  orderHistoryOpen: false,
  deliveryLoaderOpen: false,
  pendingSheetOpen: false,
  missingReceipt: null,
  receiptPrintError: null,
  issuedInvoice: null,
  navigateAfterInvoice: false,
  tablesAfterReceipt: false,
}

/** What the sale screen shows and where it sells. The sale itself stands in ../cart/state. */
export const screen = createStore(initialState)
export const useScreen = <Found>(select: (state: ScreenState) => Found): Found => useStore(screen, select)

/** As it is before the till is opened for the first time. */
export const resetScreen = () => screen.set(initialState)

/** What was looked for or opened at one table does not wait at the next. */
export function leaveScreen(): void {
  const { searchText, mobileCartOpen, orderHistoryOpen, deliveryLoaderOpen } = initialState
  screen.set({ searchText, mobileCartOpen, orderHistoryOpen, deliveryLoaderOpen })
}

/** A receipt that failed is told here: whoever leaves for the tables would not hear of it. */
export function showTablesSoon(showTables: () => void): void {
  const { missingReceipt, receiptPrintError } = screen.get()
  if (missingReceipt || receiptPrintError) screen.set({ tablesAfterReceipt: true })
  else showTables()
}
