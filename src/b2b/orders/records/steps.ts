import type { TradeOrder } from './useTradeOrder'

type Order = Pick<
  TradeOrder,
  'status' | 'order_type' | 'seller_org_id' | 'buyer_org_id' | 'source_branch_id' | 'delivery_branch_id'
>

/** Who looks at an order, from which company. */
export interface Reader {
  organizationId: string
  isAdministrator: boolean
  canAccess: boolean
  canOrder: boolean
  canSell: boolean
  canReceive: boolean
  seesPartnerOrders: boolean
  /** where he works with the stock */
  branches: readonly string[]
}

export const sidesOf = (order: Pick<Order, 'seller_org_id' | 'buyer_org_id'>, organizationId: string) => ({
  isSeller: order.seller_org_id === organizationId,
  isBuyer: order.buyer_org_id === organizationId,
  isInternal: order.seller_org_id === order.buyer_org_id,
})

const worksIn = ({ isAdministrator, branches }: Reader, branch: string | null) =>
  isAdministrator || branch === null || branches.includes(branch)

/** Whether somebody sells for the branch that the goods leave from. */
export const sellsIt = (order: Pick<Order, 'seller_org_id' | 'source_branch_id'>, reader: Reader): boolean =>
  order.seller_org_id === reader.organizationId && reader.canSell && worksIn(reader, order.source_branch_id)

/** Whether somebody orders or takes in for the branch that the goods go to. */
export const buysIt = (order: Pick<Order, 'buyer_org_id' | 'delivery_branch_id'>, reader: Reader): boolean =>
  order.buyer_org_id === reader.organizationId && worksIn(reader, order.delivery_branch_id)

/** Why the page does not show somebody an order that reached his browser, or null. */
export function whyHidden(order: Order, reader: Reader): 'noRight' | 'otherBranch' | 'partnersOnly' | null {
  if (reader.isAdministrator) return null
  const { isSeller, isBuyer, isInternal } = sidesOf(order, reader.organizationId)
  if (!reader.canAccess || (!isSeller && !isBuyer)) return 'noRight'
  if (isSeller && !isBuyer && !worksIn(reader, order.source_branch_id)) return 'otherBranch'
  if (isBuyer && !worksIn(reader, order.delivery_branch_id) && !(isInternal && worksIn(reader, order.source_branch_id)))
    return 'otherBranch'
  return isSeller && !isInternal && !reader.seesPartnerOrders ? 'partnersOnly' : null
}

/** What somebody may do with an order now. */
export function stepsOf({ status, order_type, ...order }: Order, reader: Reader) {
  const { isSeller } = sidesOf(order, reader.organizationId)
  const sells = sellsIt(order, reader)
  const buys = buysIt(order, reader)
  const isPurchase = order_type === 'purchase_order'
  const isDraft = status === 'draft'
  const isSent = status === 'sent'
  const isOver = status === 'delivered' || status === 'completed'
  const isMaker = isPurchase ? buys && reader.canOrder : sells
  const isMakersSide = isPurchase ? buys : isSeller && worksIn(reader, order.source_branch_id)
  return {
    editDraft: isDraft && isMaker,
    send: isDraft && isMaker,
    confirm: isSent && isPurchase && sells,
    pack: (isSent || status === 'confirmed') && isSeller,
    ship: sells && status === (isPurchase ? 'confirmed' : 'sent'),
    receive: status === 'shipped' && buys && (reader.canOrder || reader.canReceive),
    /** changes its lines */
    change: sells && (isSent || status === 'confirmed' || status === 'shipped'),
    /** what the buyer has taken in already changes only with his consent */
    correct: sells && isOver,
    cancel: isDraft ? isMakersSide : isSent,
    remove: isDraft || status === 'cancelled',
  }
}

/** Prices are for those who sell or order on their side; whoever only packs or takes in counts the goods. */
export function seesPrices(order: Pick<Order, 'seller_org_id' | 'buyer_org_id'>, reader: Reader): boolean {
  const { isSeller, isBuyer } = sidesOf(order, reader.organizationId)
  return (isSeller && reader.canSell) || (isBuyer && reader.canOrder)
}
