import { backendClient } from '@/core/client/backendClient'
import { type ConsentChoice, keepConsent } from './kept'
import { startAnalytics, startPixel, stopRefused } from './trackers'

/** Keeps the choice, starts what it allows and stops the rest; on later visits nothing of it is started again. */
export function saveConsent(choice: ConsentChoice): void {
  keepConsent(choice)
  stopRefused(choice)
  if (choice.analytics || choice.marketing) void measure(choice)
}

/** The operator has said under which ids; without them, or without a network, nothing is measured. */
async function measure({ analytics, marketing }: ConsentChoice): Promise<void> {
  const { data } = await backendClient.call('get_visit_measuring')
  const { analytics_id, pixel_id } = data?.[0] ?? {}
  if (analytics && analytics_id) startAnalytics(analytics_id)
  if (marketing && pixel_id) startPixel(pixel_id)
}
