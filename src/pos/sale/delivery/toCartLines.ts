import type { CartLine } from '../records/cartLine'
import { toHubriseLines } from './hubriseLines'
import { toPlatformLines } from './platformLines'
import type { DeliveryOrderToLoad } from './platformOrders'

/** A platform's order as lines of the till; none when the platform sent no items. */
export const toCartLines = (order: DeliveryOrderToLoad): Promise<CartLine[]> =>
  order.channel ? toHubriseLines(order) : toPlatformLines(order)
