import { useCallback } from 'react'
import { confirm } from '../floating/confirm'
import { useKitTexts } from '../texts/KitTexts'

/**
 * Asks before something closes in which a form holds unsaved entries; without any, it answers yes at once.
 *
 *   if (await mayLeave(panel.current)) show(next)
 */
export function useLeaving(): (place: Element | null | undefined) => Promise<boolean> {
  const { leaveTitle, leaveText, leave } = useKitTexts()
  return useCallback(
    async (place) =>
      !place?.querySelector('[data-unsaved]') || confirm({ title: leaveTitle, text: leaveText, action: leave }),
    [leaveTitle, leaveText, leave],
  )
}
