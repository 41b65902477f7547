/*
 * Gathers the till, its devices and the checkout's helpers into one object, made anew on each
 * render. It returns that object for drawing, and beside it a function that reads the newest one,
 * for work that outlives a render.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useCallback, useLayoutEffect, useRef } from 'react'
import { useLanguage } from '@/core/texts'
import { usePayKnownBill, useShowTables } from '@/pos/floor'
import { usePaymentTerminalSelection } from '@/pos/terminals'
import { useKsefAvailability } from '../invoice/useKsefAvailability'
import { useDevices, useTill } from '../screen/TillProvider'
import type { CurrentTill, Till } from './context'

/** The till with all that a checkout needs, and the way to it for what goes on while the screen changes. */
export function useCurrentTill(): [Till, CurrentTill] {
  const till = useTill()
  const devices = useDevices()
  const { t } = useLanguage()
  const showTables = useShowTables()
  const payKnownBill = usePayKnownBill(till.branchId)
  const terminals = usePaymentTerminalSelection(till.branchId)
  const { hasKsef } = useKsefAvailability(till.branchId)
  const queryClient = useQueryClient()
  const refreshShift = () => void queryClient.invalidateQueries({ queryKey: ['cashier-shift'] })
  const now: Till = { ...till, ...devices, terminals, hasKsef, t, showTables, payKnownBill, refreshShift }
  const latest = useRef(now)
  // Without a dependency list this runs after every commit and before the browser paints, so the
  // ref never holds a till from a render that React threw away.
  useLayoutEffect(() => void (latest.current = now))
  // The function keeps its identity. Call it again after each wait, since a result kept from
  // before can be out of date.
  return [now, useCallback(() => latest.current, [])]
}
