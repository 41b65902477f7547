import { useEffect } from 'react'
import { BackendFailure } from '@/core/client/failure'
import { formatClock } from '@/core/dates'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { replaceCart } from '../cart/lines'
import { sale, useSale } from '../cart/state'
import { isConnectionFailure } from '../checkout/failures'
import { readKeptBill } from '../offline/openBills'
import { useDevices, useTill } from '../screen/TillProvider'
import { type OpenBill, readOpenOrder, sectionsOf } from './openOrderLines'

interface Place {
  branchId: string
  isBackendReachable: boolean
  defaultSectionName: string
}

/** As the backend has it; without a network, as this device saw it last. */
async function readBill(orderId: string, { branchId, isBackendReachable }: Place): Promise<OpenBill> {
  const readKept = async () => {
    const kept = await readKeptBill(branchId, orderId)
    if (!kept) return null
    notify.warning(translate('till.billFromDevice', { time: formatClock(kept.readAt) }), {
      description: kept.waiting > 0 ? translate('till.linesWait', { count: kept.waiting }) : undefined,
      duration: 15_000,
      id: 'bill-from-device',
    })
    return kept
  }
  const kept = isBackendReachable && navigator.onLine ? null : await readKept()
  if (kept) return kept
  try {
    return await readOpenOrder(orderId)
  } catch (error) {
    const found = isConnectionFailure(error, !navigator.onLine) ? await readKept() : null
    if (found) return found
    throw error
  }
}

/** Puts the stored lines of an open order on an empty bill. What is tapped meanwhile comes after them. */
export async function loadOpenOrderIntoCart(orderId: string, place: Place): Promise<void> {
  const { defaultSectionName } = place
  if (sale.get().cart.length > 0) return
  try {
    const { lines: stored, collected } = await readBill(orderId, place)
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
  const { organizationId, branchId, defaultSectionName } = useTill()
  const { isBackendReachable } = useDevices().network
  const orderId = useSale((state) => state.existingOrderId)
  useEffect(() => {
    if (orderId && organizationId)
      void loadOpenOrderIntoCart(orderId, { branchId, isBackendReachable, defaultSectionName })
  }, [orderId, organizationId, branchId, isBackendReachable, defaultSectionName])
}
