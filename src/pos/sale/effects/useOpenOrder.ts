import { useEffect } from 'react'
import { BackendFailure } from '@/core/client/failure'
import { formatClock } from '@/core/dates'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { replaceCart } from '../cart/lines'
import { sale, type TakenDiscount, useSale } from '../cart/state'
import { isConnectionFailure } from '../checkout/failures'
import { sendWaiting } from '../offline/keepSending'
import { type BillPlace, keepBill, readKeptBill } from '../offline/openBills'
import { queueStatus } from '../offline/status'
import { useDevices, useTill } from '../screen/TillProvider'
import { withTimeout } from '../startData/timeLimit'
import type { SaleDiscount } from '../records/startData'
import { type BillDiscount, type OpenBill, readOpenOrder, sectionsOf } from './openOrderLines'

const SENDING_MS = 5000

interface Place extends BillPlace {
  isBackendReachable: boolean
  defaultSectionName: string
  discounts: readonly SaleDiscount[]
}

/** The branch's discount that an open order was promised; its own terms hold when the branch has changed it since. */
function takenDiscount(promised: BillDiscount | undefined, discounts: readonly SaleDiscount[]): TakenDiscount | null {
  if (!promised) return null
  if ('id' in promised) return discounts.find(({ id }) => id === promised.id) ?? null
  const { name, discount_type, value } = promised
  const isSame = (known: SaleDiscount) =>
    known.name === name && known.discount_type === discount_type && known.value === value
  return (
    discounts.find(isSame) ?? { ...promised, id: null, isPromised: true, note_enabled: false, note_required: false }
  )
}

/** As the backend has it; without a network, as this device saw it last. */
async function readBill(place: Place): Promise<OpenBill> {
  const { branchId, orderId } = place
  const readKept = async () => {
    const kept = await readKeptBill(place)
    if (!kept) return null
    const { readAt, waiting } = kept
    const texts = [
      readAt && translate('till.billFromDevice', { time: formatClock(readAt) }),
      waiting > 0 && translate('till.linesWait', { count: waiting }),
    ].filter((text) => typeof text === 'string')
    const [text, description] = texts
    if (text) notify.warning(text, { description, duration: 15_000, id: 'bill-from-device' })
    return kept
  }
  const isReachable = place.isBackendReachable && navigator.onLine
  const kept = isReachable ? null : await readKept()
  if (kept) return kept
  if (!orderId) return { lines: [], collected: 0 }
  try {
    // what this till took down without a network belongs on it
    if (queueStatus.get().pendingCount > 0)
      await withTimeout(sendWaiting(), SENDING_MS, 'rounds').catch(() => undefined)
    const bill = await readOpenOrder(orderId)
    void keepBill(branchId, { [orderId]: bill })
    return bill
  } catch (error) {
    const found = isConnectionFailure(error, !navigator.onLine) ? await readKept() : null
    if (found) return found
    throw error
  }
}

/** Puts the stored lines of an open order on an empty bill. What is tapped meanwhile comes after them. */
export async function loadOpenOrderIntoCart(place: Place): Promise<void> {
  const { defaultSectionName, discounts, orderId, tableId } = place
  if (sale.get().cart.length > 0) return
  try {
    const { lines: stored, collected, discount } = await readBill(place)
    const now = sale.get()
    const isWanted =
      now.existingOrderId === orderId &&
      now.tableId === tableId &&
      !now.cart.some(({ orderItemId, waitingItemId }) => orderItemId ?? waitingItemId)
    if (stored.length === 0 || !isWanted) return
    const { cart, activeSection } = sale.get()
    replaceCart([...stored, ...cart])
    sale.set({ collected, selectedDiscount: now.selectedDiscount ?? takenDiscount(discount, discounts) })
    const known = sectionsOf(sale.get().cart, defaultSectionName)
    // a round that was opened last has no line yet
    const sections = [...known, ...now.sections.filter(({ number }) => number > known.at(-1)!.number)]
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
    notify.error(translate('till.openOrderNotLoaded'), { id: 'bill-not-loaded' })
  }
}

/** A bill that goes on shows what is already on it, as soon as the backend can say. */
export function useOpenOrder(): void {
  const { organizationId, branchId, defaultSectionName, startData, startDataState } = useTill()
  const { discounts } = startData
  const isReady = Boolean(organizationId) && startDataState !== 'loading'
  const { isBackendReachable } = useDevices().network
  const orderId = useSale((state) => state.existingOrderId)
  const tableId = useSale((state) => state.tableId)
  useEffect(() => {
    // without a network a table may have been served that has no order yet
    if (isReady && (orderId || (tableId && !isBackendReachable)))
      void loadOpenOrderIntoCart({ branchId, tableId, orderId, isBackendReachable, defaultSectionName, discounts })
  }, [orderId, tableId, isReady, branchId, isBackendReachable, defaultSectionName, discounts])
}
