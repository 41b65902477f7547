/*
 * Turns the raw payload of an order into one flat record, whichever of three shapes it came in:
 * the aggregator's, Uber Eats' own or a flat one. The entry function at the end picks the reader,
 * and each reader returns only the fields its shape can fill. These are laid over a record of
 * empty values, so callers find each field present and need to check for null only. Nothing is
 * kept between calls.
 */
import { round2 } from '@/core/money'
import { at, type Entry, entriesAt, parseLeadingNumber, textOf } from './entries'
import type { SentOrder } from './cartItems'

/**
 * Null means that the platform told nothing of a fee, which is not the same as a told 0.
 */
interface Fees {
  tip: number | null
  deliveryFee: number | null
  bagFee: number | null
  smallOrderFee: number | null
  /** for bottles and cans */
  deposit: number | null
  /** whatever else the platform charges */
  otherFees: number | null
}

/** What a platform's order says besides its dishes. Amounts are in zloty. */
export interface PayloadDetails extends Fees {
  customerPhone: string | null
  /** what the platform asks for on that number before it puts somebody through to the guest */
  customerPhoneCode: string | null
  deliveryInstructions: string | null
  orderInstructions: string | null
  /**
   * The platform's own word, not translated into a common set; the same goes for courierState.
   */
  fulfillmentType: string | null
  deliveryDropoffType: string | null
  unitNumber: string | null
  businessName: string | null
  courierName: string | null
  courierPhone: string | null
  courierVehicle: string | null
  courierPictureUrl: string | null
  courierState: string | null
  /** the restaurant that the guest saw, where one kitchen has several */
  brand: string | null
  /**
   * Null when the platform did not say, so it must not be read as a no.
   */
  includeCutlery: boolean | null
  estimatedPickupTime: string | null
  /**
   * Kept as text, like the pickup time above; nothing here turns it into a date.
   */
  placedAt: string | null
  /**
   * Values are positive although they lower the price: the readers drop the sign.
   */
  promotions: { type: string; value: number }[]
  /** what the guest still has to pay */
  toCollect: number | null
}

/**
 * Typed in full while the readers return partial records, so a new field has to get its empty
 * value here. The promotions list is shared by the results that bring none of their own, and must
 * not be changed in place.
 */
const nothing: PayloadDetails = {
  customerPhone: null,
  customerPhoneCode: null,
  deliveryInstructions: null,
  orderInstructions: null,
  fulfillmentType: null,
  deliveryDropoffType: null,
  unitNumber: null,
  businessName: null,
  courierName: null,
  courierPhone: null,
  courierVehicle: null,
  courierPictureUrl: null,
  courierState: null,
  brand: null,
  tip: null,
  deliveryFee: null,
  bagFee: null,
  smallOrderFee: null,
  deposit: null,
  otherFees: null,
  includeCutlery: null,
  estimatedPickupTime: null,
  placedAt: null,
  promotions: [],
  toCollect: null,
}

/**
 * Only a missing value becomes null; a 0 stays 0.
 */
const amountOf = (value: unknown) => (value === undefined || value === null ? null : parseLeadingNumber(value))

/**
 * Only a real boolean counts: the text "true" or a 1 is taken as not told.
 */
const wishOf = (value: unknown) => (typeof value === 'boolean' ? value : null)

/** The first that fits is what it is: a "Delivery tip" is a tip. */
const feeWords: readonly [keyof Fees, RegExp][] = [
  ['tip', /(^|[^a-z])tip|napiw/],
  ['deposit', /kaucj|deposit/],
  ['smallOrderFee', /small.order|minimaln|ma[lł]e zam/],
  ['bagFee', /(^|[^a-z])bag|torb/],
  ['deliveryFee', /deliver|dostaw/],
  ['otherFees', /./],
]

/**
 * Charges of one kind are added up: two bag charges of 1.50 and 2 give a bagFee of 3.5. A kind
 * without a charge is left out of the result and so ends as null.
 */
function aggregatorFees(payload: unknown): Partial<Fees> {
  const fees: Partial<Fees> = {}
  for (const { ref, name, price, deleted } of entriesAt(payload, 'charges')) {
    if (deleted) continue
    const words = `${textOf(ref) ?? ''} ${textOf(name) ?? ''}`.toLowerCase()
    // Something is found each time, as the space between the two names is enough for the last
    // pattern. The order decides where several fit: "Delivery bag" becomes a bagFee, because that
    // pattern stands before the one for delivery.
    const [kind] = feeWords.find(([, word]) => word.test(words))!
    fees[kind] = round2((fees[kind] ?? 0) + parseLeadingNumber(price))
  }
  return fees
}

/**
 * Deleted payments and discounts still stand in the payload with a mark, and would otherwise be
 * counted.
 */
const isKept = ({ deleted }: Entry) => !deleted

/** People name their ways to pay themselves. */
const isCash = ({ name, ref }: Entry) => /cash|gotów|gotow|готів/i.test(`${textOf(name)} ${textOf(ref)}`)

/**
 * Cash does not count as paid: of a total of 50 with 20 by card and 30 in cash, 30 is left to
 * collect.
 */
function leftToPay(payload: unknown): number | null {
  const paid = entriesAt(payload, 'payments').filter((payment) => isKept(payment) && !isCash(payment))
  const left = paid.reduce(
    (sum, { amount }) => sum - parseLeadingNumber(amount),
    parseLeadingNumber(at(payload, 'total')),
  )
  // Rounded before it is compared, so that a tiny remainder of the subtraction is not taken for a
  // debt. Paid in full or overpaid gives null, not 0.
  return round2(left) > 0 ? round2(left) : null
}

/**
 * "Pyszne.pl" becomes "pyszne", and "Uber Eats" and "uber_eats" both become "ubereats". The ending
 * has to be tried before the single characters, or the dot alone would go and "pl" stay.
 */
const plain = (name: string) => name.toLowerCase().replace(/\.pl$|[^a-z]/g, '')

/** The aggregator names a platform in its own way: "Uber Eats" is uber_eats, "Pyszne.pl" is pyszne. */
const sameName = (one: string, other: string) => plain(one) === plain(other)

function aggregatorDetails(payload: unknown, source: string): Partial<PayloadDetails> {
  // Becomes the brand only when it names something other than the order's platform; "Uber Eats" on
  // an order of uber_eats leaves the brand null.
  const channel = textOf(at(payload, 'channel'))
  return {
    customerPhone: textOf(at(payload, 'customer', 'phone')),
    deliveryInstructions: textOf(at(payload, 'customer', 'delivery_notes')),
    businessName: textOf(at(payload, 'customer', 'company_name')),
    orderInstructions: textOf(at(payload, 'customer_notes')),
    fulfillmentType: textOf(at(payload, 'service_type')),
    courierName: textOf(at(payload, 'delivery', 'driver_name')),
    courierPhone: textOf(at(payload, 'delivery', 'driver_phone')),
    courierState: textOf(at(payload, 'delivery', 'status')),
    estimatedPickupTime: textOf(at(payload, 'delivery', 'estimated_pickup_at'), at(payload, 'expected_time')),
    placedAt: textOf(at(payload, 'created_at')),
    brand: channel && !sameName(channel, source) ? channel : null,
    ...aggregatorFees(payload),
    toCollect: leftToPay(payload),
    promotions: entriesAt(payload, 'discounts')
      .filter(isKept)
      .map(({ name, ref, price_off }) => ({
        type: textOf(name, ref) ?? 'rabat',
        value: Math.abs(parseLeadingNumber(price_off)),
      })),
  }
}

function uberDetails(payload: unknown): Partial<PayloadDetails> {
  const eater = at(payload, 'eater')
  // The first customer stands for the order, and the eater where no customers are listed.
  const customer = entriesAt(payload, 'customers')[0] ?? eater
  const delivery = entriesAt(payload, 'deliveries')[0]
  const dropoff = at(eater, 'delivery') ?? at(customer, 'delivery')
  // A charge that is not in the payload gives null, not 0.
  const chargeOf = (name: string) => amountOf(at(payload, 'payment', 'charges', name, 'decimal_value'))
  // Parts that are missing are skipped, so make and colour alone are joined by one comma; with no
  // part at all the vehicle is null.
  const vehicle = ['make', 'model', 'color', 'license_plate'].map((part) => textOf(at(delivery, 'vehicle', part)))
  const brand = textOf(at(payload, 'brand'))
  // Without a phone the phone_code takes its place as customerPhone, and customerPhoneCode stays
  // null so that the same text is not shown twice.
  return {
    customerPhone: textOf(at(customer, 'phone'), at(customer, 'phone_code')),
    customerPhoneCode: at(customer, 'phone') ? textOf(at(customer, 'phone_code')) : null,
    deliveryInstructions: textOf(at(delivery, 'instructions')),
    orderInstructions: textOf(at(payload, 'store_instructions'), at(payload, 'cart', 'special_instructions')),
    fulfillmentType: textOf(at(payload, 'fulfillment_type'), at(payload, 'type')),
    deliveryDropoffType: textOf(at(dropoff, 'type')),
    unitNumber: textOf(at(dropoff, 'location', 'unit_number')),
    businessName: textOf(at(dropoff, 'location', 'business_name')),
    courierName: textOf(at(delivery, 'courier', 'name')),
    courierPhone: textOf(at(delivery, 'courier', 'phone_number')),
    courierPictureUrl: textOf(at(delivery, 'courier', 'picture_url')),
    courierVehicle: vehicle.filter(Boolean).join(', ') || null,
    courierState: textOf(at(delivery, 'current_state')),
    estimatedPickupTime: textOf(at(delivery, 'estimated_pickup_time')),
    placedAt: textOf(at(payload, 'placed_at')),
    brand: brand === 'UBER_EATS' ? null : brand,
    includeCutlery: wishOf(at(payload, 'packaging', 'disposable_items', 'should_include')),
    tip: chargeOf('tip'),
    deliveryFee: chargeOf('delivery_fee'),
    bagFee: chargeOf('bag_fee'),
    smallOrderFee: chargeOf('small_order_fee'),
    promotions: entriesAt(payload, 'payment', 'promotions').map(({ promo_type, type, discount, amount }) => ({
      type: textOf(promo_type, type) ?? 'promotion',
      value: Math.abs(parseLeadingNumber(at(discount, 'decimal_value') ?? amount)),
    })),
  }
}

function flatDetails(payload: unknown): Partial<PayloadDetails> {
  // The names are tried in the order given, since platforms call the same thing differently:
  // customer_phone goes before phone.
  const first = (...names: string[]) => textOf(...names.map((name) => at(payload, name)))
  return {
    customerPhone: first('customer_phone', 'phone'),
    deliveryInstructions: first('delivery_instructions', 'delivery_notes'),
    orderInstructions: first('special_instructions', 'kitchen_notes', 'comment'),
    fulfillmentType: first('fulfillment_type', 'order_type', 'type'),
    courierName: textOf(at(payload, 'courier', 'name')),
    courierPhone: textOf(at(payload, 'courier', 'phone')),
    tip: amountOf(at(payload, 'tip')),
    deliveryFee: amountOf(at(payload, 'delivery_fee')),
    deposit: amountOf(at(payload, 'deposit')),
    includeCutlery: wishOf(at(payload, 'cutlery_requested')),
    estimatedPickupTime: first('estimated_pickup_time'),
    placedAt: first('placed_at', 'created_at'),
    toCollect: amountOf(at(payload, 'to_collect')),
  }
}

/**
 * The channel is asked before the source, because an aggregator's order also carries the platform
 * as its source: one of uber_eats that came that way has the aggregator's shape, and uberDetails
 * would look in the wrong places.
 */
export function readPayloadDetails({ source, channel, raw_webhook_payload: payload }: SentOrder): PayloadDetails {
  if (channel) return { ...nothing, ...aggregatorDetails(payload, source) }
  return { ...nothing, ...(source === 'uber_eats' ? uberDetails(payload) : flatDetails(payload)) }
}
