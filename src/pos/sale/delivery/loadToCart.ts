import { failureText } from '@/core/queries'
import { createStore } from '@/core/store'
import { translate } from '@/core/texts'
import { confirm, notify } from '@/core/ui'
import {
  type BillLine,
  type DeliveryOrder,
  isUnmapped,
  keyOf,
  readDishes,
  readOrdersToRingUp,
  settleBill,
  soldUnmapped,
  type UnmappedLine,
} from '@/delivery'
import { loadDeliveryIntoCart } from '../cart/lines'
import { sale, saleRules, sameGuest, unsentLines } from '../cart/state'
import { giveBack } from '../checkout/terminal/giveBack'
import type { CartLine } from '../records/cartLine'
import { computeDeposits } from '../records/charges'
import { screen } from '../screen/state'
import { metaOf } from './metaOf'

type Dish = BillLine | UnmappedLine

/** An order with dishes that the menu does not know: somebody says what they are before they stand on the bill. */
export const unknownDishes = createStore<{
  order: DeliveryOrder | null
  dishes: readonly Dish[]
  /** they were taken for other products of the till */
  isCorrection?: boolean
}>({ order: null, dishes: [] })

/** Puts a platform's order on the bill. What only this till knows of another guest's order is not lost with that. */
async function takeToBill(dishes: BillLine[], order: DeliveryOrder): Promise<void> {
  const inProgress = sale.get()
  if (!inProgress.deliveryOrderRowId && unsentLines(inProgress).length > 0) {
    const isReplaced = await confirm({
      title: translate('till.billHasProducts'),
      text: translate('till.replaceText', { number: order.external_display_id ?? '—' }),
      action: translate('till.replaceBill'),
      keep: translate('till.keepBill'),
    })
    if (!isReplaced) return
  }
  const { lines, promotion } = settleBill(dishes, order, ({ product_id, variant_id, quantity }) =>
    computeDeposits(saleRules.get().charges, product_id, variant_id, quantity),
  )
  if (await giveBack()) loadDeliveryIntoCart(lines, order.id, metaOf(order), promotion)
}

const UNKNOWN_RATE = 23

/** By the platform's name and price, as no product of the menu: such a line's product has a text of its own for an id. */
const asSent = (line: UnmappedLine, { source, channel }: DeliveryOrder): BillLine =>
  soldUnmapped(line, {
    product_id: `${channel ?? source}_${line.platformItemId ?? line.name}`,
    vat_rate: UNKNOWN_RATE,
  })

/** What the order holds. While it was read, the till may have gone on with somebody else: then it waits to be rung up. */
async function readHere(order: DeliveryOrder): Promise<{ dishes: Dish[]; isHere: boolean }> {
  const isSameGuest = sameGuest()
  const dishes = await readDishes(order)
  const isHere = isSameGuest() && !screen.get().checkoutOpen
  if (!isHere) notify.info(translate('till.orderStillWaits', { number: order.external_display_id ?? '—' }))
  return { dishes, isHere }
}

/** Whether the till could read what the platform sent; the cashier may still leave his bill as it is. */
export async function loadToCart(order: DeliveryOrder): Promise<boolean> {
  const { dishes, isHere } = await readHere(order)
  const lines = dishes.map((dish) => (isUnmapped(dish) ? asSent(dish, order) : dish))
  if (isHere && lines.length > 0) void takeToBill(lines, order)
  return lines.length > 0
}

function takeDishes(dishes: Dish[], order: DeliveryOrder): void {
  if (dishes.some(isUnmapped)) unknownDishes.set({ order, dishes, isCorrection: false })
  else if (dishes.length > 0) void takeToBill(dishes as BillLine[], order)
}

/** The same, but asks about dishes that the menu does not know. */
export async function loadDeliveryOrderIntoCart(order: DeliveryOrder): Promise<boolean> {
  const { dishes, isHere } = await readHere(order)
  if (isHere) takeDishes(dishes, order)
  return dishes.length > 0
}

/** What the unknown dishes are, in their order; without an answer the order waits among those to ring up. */
export function answerUnknown(known: readonly BillLine[] | null): void {
  const { order, dishes } = unknownDishes.get()
  unknownDishes.set({ order: null, dishes: [] })
  if (!order || !known) return
  const answers = known.values()
  void takeToBill(
    dishes.map((dish) => (isUnmapped(dish) ? answers.next().value! : dish)),
    order,
  )
}

/** Asks about the dishes of the order that is on the bill already; about one, where it was taken for another product. */
export async function askAgain(branchId: string, wrong?: CartLine['sent']): Promise<void> {
  const { deliveryOrderRowId: id } = sale.get()
  try {
    const order = (await readOrdersToRingUp(branchId)).find((waiting) => waiting.id === id)
    if (!order) return
    const dishes = await readDishes(order)
    if (sale.get().deliveryOrderRowId !== id) return
    if (!wrong) takeDishes(dishes, order)
    else
      unknownDishes.set({
        order,
        dishes: dishes.map((dish) =>
          !isUnmapped(dish) && dish.sent && keyOf(dish.sent) === keyOf(wrong) ? dish.sent : dish,
        ),
        isCorrection: true,
      })
  } catch (failure) {
    notify.error(translate('till.notLoaded', { reason: failureText(failure) }))
  }
}
