import { useEffect } from 'react'
import { BackendFailure } from '@/core/client/failure'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { replaceCart } from '../cart/lines'
import { sale, useSale } from '../cart/state'
import { useDevices, useTill } from '../screen/TillProvider'
import { readOpenOrder, sectionsOf } from './openOrderLines'

/** Puts the stored lines of an open order on an empty bill. What is tapped meanwhile comes after them. */
export async function loadOpenOrderIntoCart(orderId: string, defaultSectionName: string): Promise<void> {
  if (sale.get().cart.length > 0) return
  try {
    const { lines: stored, collected } = await readOpenOrder(orderId)
    const isWanted = sale.get().existingOrderId === orderId && !sale.get().cart.some(({ orderItemId }) => orderItemId)
    if (stored.length === 0 || !isWanted) return
    const { cart, activeSection } = sale.get()
    replaceCart([...stored, ...cart])
    sale.set({ collected })
    const sections = sectionsOf(sale.get().cart, defaultSectionName)
    const isThere = sections.some(({ number }) => number === activeSection)
    sale.set({ sections, activeSection: isThere ? activeSection : sections.at(-1)!.number })

    const paid = stored.filter(({ isPaid }) => isPaid).length
    const description =
      paid > 0 && paid < stored.length
        ? translate('till.partlyPaid', { left: stored.length - paid, paid })
        : translate('till.linesOnBill', { count: stored.length })
    notify.info(translate('till.openOrderLoaded'), { description })
  } catch (error) {
    const isUnread = error instanceof BackendFailure
    console.warn(isUnread ? 'Could not load order items:' : 'Could not load existing order:', error)
    notify.error(translate('till.openOrderNotLoaded'))
  }
}

/** A bill that goes on shows what is already on it, as soon as the backend can say. */
export function useOpenOrder(): void {
  const { organizationId, defaultSectionName } = useTill()
  const { isBackendReachable } = useDevices().network
  const orderId = useSale((state) => state.existingOrderId)
  useEffect(() => {
    if (orderId && organizationId && isBackendReachable) void loadOpenOrderIntoCart(orderId, defaultSectionName)
  }, [orderId, organizationId, isBackendReachable, defaultSectionName])
}
