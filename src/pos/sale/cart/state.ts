import { createStore, useStore } from '@/core/store'
import type { PaymentTerminal } from '@/pos/terminals'
import type { CartLine } from '../records/cartLine'
import { type ChargeLinks, chargeLinksOf } from '../records/charges'
import type { OrderPaymentInput } from '../records/orderPayload'
import { type LoyaltyRewardTerms, type SaleAmounts, saleAmounts } from '../records/saleAmounts'
import type { SaleDiscount } from '../records/startData'
import { remember } from './remember'

/** A line with a number of its own, which stays while others come, go and change places. */
export interface SaleLine extends CartLine {
  lineId: number
}

export interface KitchenSection {
  number: number
  name: string
}

export interface ServedTable {
  id: string
  table_number: string
  name: string | null
  seats: number | null
}

export interface MixedPaymentRow {
  method: string
  /** as typed */
  amount: string
}

export interface PrivateBuyer {
  fullName: string
  street: string
  postalCode: string
  city: string
}

export interface CompanyBuyer {
  id: string
  nip: string
  company_name: string
}

export interface LoyaltyCustomer {
  customer_id: string
  full_name: string | null
  phone: string | null
  email: string | null
  membership_id: string | null
  program_id: string | null
  program_type: 'stamps' | 'points'
  points_balance: number
  total_visits: number
  completed_cards: number
  active_card: { stamps_collected: number; stamps_required: number } | null
}

export interface AppliedLoyaltyCode extends LoyaltyRewardTerms {
  kind: 'reward' | 'coupon'
  redemption_id: string | null
  coupon_id: string | null
  membership_id: string | null
  name: string
}

export interface DeliveryOrderMeta {
  source: string
  channel?: 'hubrise'
  externalOrderId: string
  externalDisplayId: string | null
  customerName: string | null
  deliveryAddress: string | null
  deliveryInstructions: string | null
  deliveryType: string | null
  totalAmount: number | null
  /** what the guest has not paid on the platform */
  toCollect?: number
}

/**
 * A discount of the branch, or one without an id: what a delivery platform took off its guest's price, or what an open order was
 * promised when the branch still had that discount.
 */
export type TakenDiscount = Omit<SaleDiscount, 'id'> & { id: string | null; isPromised?: true }

/** A delivery that the restaurant makes itself. */
export interface OwnDeliveryInfo {
  customerName: string
  customerPhone: string
  deliveryAddress: string
  deliveryInstructions: string
}

/** A call of a card terminal, written down before it is made. */
export interface TerminalCharge {
  kind: 'CARD' | 'BLIK_PAYMENT'
  amount: number
  /** the parts of the sale's payment that it pays */
  parts: readonly OrderPaymentInput[]
  /** what the guest gets from the drawer besides */
  cashback?: number | undefined
  /** of the call */
  key: string
  terminalId: string
  provider: PaymentTerminal['provider']
}

/** What a terminal has charged for this sale and no order holds yet: a refused order must not charge it again. */
export interface ChargedPayment extends TerminalCharge {
  /** for below the receipt */
  printout: readonly string[]
}

/** The sale in progress. All of it survives a reload. */
export interface SaleState {
  cart: readonly SaleLine[]

  tableId: string | null
  tableInfo: ServedTable | null
  /** the open order that the sale continues */
  existingOrderId: string | null
  sections: readonly KitchenSection[]
  activeSection: number

  /** what was paid for the lines that are paid, without deposits */
  collected: number
  selectedDiscount: TakenDiscount | null
  discountNote: string
  loyaltyCustomer: LoyaltyCustomer | null
  loyaltyReward: AppliedLoyaltyCode | null

  /** only some lines are paid now; they are named by their lineId */
  splitMode: boolean
  splitSelection: readonly number[]
  paymentMethodCode: string
  platformSource: string | null
  /** as typed */
  receivedAmount: string
  mixedPayment: boolean
  paymentParts: readonly MixedPaymentRow[]
  invoiceRequested: boolean
  buyerType: 'company' | 'private'
  invoiceBuyer: CompanyBuyer | null
  privateBuyer: PrivateBuyer
  locatorNumber: string

  deliveryOrderRowId: string | null
  deliveryMeta: DeliveryOrderMeta | null
  ownDelivery: OwnDeliveryInfo | null

  /**
   * Whatever is sent of the bill, to the kitchen or paid, goes under it until one of them is stored: the same lines, however
   * often they come, are one thing. Then what is left, or the next bill, has a new one.
   */
  key: string
  /** of the whole sale, also where its parts are paid one after another and become orders of their own */
  visit?: string
  chargedPayments: readonly ChargedPayment[]
  /** the call of a terminal whose outcome is not known */
  openCharge: TerminalCharge | null
}

/** What a branch's settings and catalogue say about new lines. */
export interface SaleRules {
  tableService: boolean
  defaultSectionName: string
  charges: ChargeLinks
}

export const firstSection = (defaultSectionName: string): Pick<SaleState, 'sections' | 'activeSection'> => ({
  sections: [{ number: 1, name: `${defaultSectionName} 1` }],
  activeSection: 1,
})

/** How the guest pays; chosen anew for every payment. */
export const noPayment = {
  splitMode: false,
  splitSelection: [],
  paymentMethodCode: '',
  platformSource: null,
  receivedAmount: '',
  mixedPayment: false,
  paymentParts: [],
} satisfies Partial<SaleState>

/** What goes with the lines when the cart is cleared. The discount and the table stay. */
export const noLines = {
  cart: [],
  collected: 0,
  splitSelection: [],
  deliveryOrderRowId: null,
  deliveryMeta: null,
  ownDelivery: null,
  platformSource: null,
  loyaltyCustomer: null,
  loyaltyReward: null,
} satisfies Partial<SaleState>

export const emptySale: SaleState = {
  ...noPayment,
  ...noLines,
  ...firstSection('Runda'),
  tableId: null,
  tableInfo: null,
  existingOrderId: null,
  selectedDiscount: null,
  discountNote: '',
  invoiceRequested: false,
  buyerType: 'company',
  invoiceBuyer: null,
  privateBuyer: { fullName: '', street: '', postalCode: '', city: '' },
  locatorNumber: '',
  chargedPayments: [],
  openCharge: null,
  key: crypto.randomUUID(),
  visit: crypto.randomUUID(),
}

export const newSale = (): SaleState => ({
  ...emptySale,
  ...firstSection(saleRules.get().defaultSectionName),
  key: crypto.randomUUID(),
  visit: crypto.randomUUID(),
})

export const sale = createStore<SaleState>(emptySale)

/** What `select` finds in the sale; drawn anew only when that changes. */
export const useSale = <Found>(select: (state: SaleState) => Found): Found => useStore(sale, select)

export const saleRules = createStore<SaleRules>({
  tableService: false,
  defaultSectionName: 'Runda',
  charges: chargeLinksOf({}),
})

/** Tells later whether the guest is still the one who is at the till now: an answer that comes late was meant for him alone. */
export function sameGuest(): () => boolean {
  const { visit } = sale.get()
  return () => sale.get().visit === visit
}

/** After a sale: the next guest. */
export const finishSale = (): void => sale.set(newSale())

/** Every amount of the sale as it stands: the same record until something changes it. */
export const amountsOf = remember<SaleState, SaleAmounts>(
  ['cart', 'collected', 'selectedDiscount', 'loyaltyReward', 'splitMode', 'splitSelection'],
  ({ cart, collected, selectedDiscount: discount, loyaltyReward: reward, splitMode, splitSelection }) => {
    const selected = cart.flatMap(({ lineId }, position) => (splitSelection.includes(lineId) ? position : []))
    return saleAmounts({ cart, collected, discount, reward, selected: splitMode ? new Set(selected) : null })
  },
)

/** The lines that the next payment pays: the chosen ones of a split bill, else all that are not paid. */
export const linesToPay = remember<SaleState, readonly SaleLine[]>(
  ['cart', 'splitMode', 'splitSelection'],
  ({ cart, splitMode, splitSelection }) =>
    cart.filter(({ isPaid, lineId }) => !isPaid && (!splitMode || splitSelection.includes(lineId))),
)

/** What the kitchen does not know of yet. */
export const unsentLines = remember<SaleState, readonly SaleLine[]>(['cart'], ({ cart }) =>
  cart.filter(({ isSentToKitchen }) => !isSentToKitchen),
)

/** How many pieces of each product or set are on the bill. */
export const quantitiesOf = remember<SaleState, ReadonlyMap<string, number>>(['cart'], ({ cart }) => {
  const quantities = new Map<string, number>()
  for (const { product_id, quantity } of cart)
    if (product_id) quantities.set(product_id, (quantities.get(product_id) ?? 0) + quantity)
  return quantities
})
