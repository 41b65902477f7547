/*
 * Gives components a send function that keeps its identity between renders yet works with the
 * newest till, network, language and seating. Each render gathers these into one object and stores
 * it in a ref. sendToKitchen gets a getter for that ref, not the object, so it can read current
 * values even after waiting.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useCallback, useLayoutEffect, useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { useSeatGuests, useShowTables } from '@/pos/floor'
import { useDevices, useTill } from '../screen/TillProvider'
import { type Kitchen, sendToKitchen } from './sendToKitchen'

export function useSendToKitchen({ goesOn = false } = {}): () => Promise<void> {
  const till = useTill()
  const { network } = useDevices()
  const { t } = useLanguage()
  const goToTables = useShowTables()
  const queryClient = useQueryClient()
  const showTables = () => {
    void queryClient.invalidateQueries({ queryKey: ['pos-tables'] })
    goToTables()
  }
  const seatGuests = useSeatGuests(till.branchId)
  const now: Kitchen = { ...till, network, t, showTables, seatGuests }
  const latest = useRef(now)
  // Without a dependency list this runs after every commit, so the ref never lags behind what is
  // on screen.
  useLayoutEffect(() => void (latest.current = now))
  return useCallback(() => sendToKitchen(() => latest.current, goesOn), [goesOn])
}
