import { BACKEND_URL } from '@/core/client/productSettings'
import type { ConsentChoice } from '@/core/consent/kept'
import { startAnalytics, startPixel, stopRefused } from '@/core/consent/trackers'

/** Measures the visit as far as the visitor allows it, and no further than that if he has changed his mind; the operator has said under which ids. */
export async function measureVisit(choice: ConsentChoice): Promise<void> {
  stopRefused(choice)
  const { analytics, marketing } = choice
  if (!analytics && !marketing) return
  const answer = await fetch(`${BACKEND_URL}/data/v1/procedures/get_visit_measuring`, {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: '{"args":{}}',
  })
  if (!answer.ok) return
  const { data } = (await answer.json()) as { data?: { analytics_id: string | null; pixel_id: string | null }[] }
  const { analytics_id, pixel_id } = data?.[0] ?? {}
  if (analytics && analytics_id) startAnalytics(analytics_id)
  if (marketing && pixel_id) startPixel(pixel_id)
}
