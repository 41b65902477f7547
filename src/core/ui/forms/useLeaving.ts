import { useCallback } from 'react'
import { confirm } from '../floating/confirm'
import { useKitTexts } from '../texts/KitTexts'

/** Entries that are lost with the page; those of a form with `kept` wait on the device. */
export const UNSAVED = '[data-unsaved]:not([data-unsaved="kept"])'

/**
 * Asks before something closes in which a form holds unsaved entries; without any, it answers yes at once.
 *
 *   if (await mayLeave(panel.current)) show(next)
 */
export function useLeaving(): (place: Element | null | undefined) => Promise<boolean> {
  const { leaveTitle, leaveText, leave } = useKitTexts()
  return useCallback(
    async (place) => !place?.querySelector(UNSAVED) || confirm({ title: leaveTitle, text: leaveText, action: leave }),
    [leaveTitle, leaveText, leave],
  )
}
