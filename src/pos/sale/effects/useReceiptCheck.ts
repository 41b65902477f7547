import { useCallback, useEffect, useRef } from 'react'
import { onReturn } from '@/core/native'
import { useScreen } from '../screen/state'
import { useTill } from '../screen/TillProvider'
import { checkUnprintedReceipts, isOccupied, printsHere } from './checkUnprintedReceipts'

const REST_MS = 60_000

/**
 * Looks for receipts that never came out: at the start, when somebody comes back to the till, and now and then for phones that
 * sold since and for what another till was just printing.
 */
export function useReceiptCheck(): void {
  const { branchId, organizationId } = useTill()
  const stationId = useScreen(({ selectedStation }) => (printsHere() ? selectedStation!.id : null))
  const missingReceiptCheckStamp = useRef({ place: '', time: 0 })

  const check = useCallback(() => {
    if (!branchId || !organizationId || !stationId || isOccupied()) return
    const place = `${branchId}:${stationId}`
    if (
      missingReceiptCheckStamp.current.place === place &&
      Date.now() - missingReceiptCheckStamp.current.time < REST_MS
    )
      return
    missingReceiptCheckStamp.current = { place, time: Date.now() }
    void checkUnprintedReceipts(branchId)
  }, [branchId, organizationId, stationId])

  useEffect(() => {
    check()
    const stopListening = onReturn(check)
    const timer = setInterval(check, 3 * REST_MS)
    return () => {
      stopListening()
      clearInterval(timer)
    }
  }, [check])
}
