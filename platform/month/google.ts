import { randomUUID } from 'node:crypto'
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { consentCode } from '@/reviews/backend/standIn/consent'
import { playGoogle as play } from '@/reviews/backend/standIn/sampleWorld'
import { makeStandIn } from '@/reviews/backend/standIn/standIn'
import { makeWorld } from '@/reviews/backend/standIn/world'

const stars = ['ONE', 'TWO', 'THREE', 'FOUR', 'FIVE'] as const
const information = { title: 'Piekarnia Zakwas', metadata: { placeId: 'zakwas-rynek' } }

/** Google as the bakery's guests know it: its place there, and what they write about it. It outlives each stop of the server. */
export function playGoogle(running: () => Backend, url: string) {
  const place = { name: 'locations/1', account: 'accounts/1', isVerified: true, reviews: [], information }
  const google = makeStandIn(makeWorld({ locations: [place] }))
  const { reviews } = google.world.locations[0]!
  return {
    meets: (backend: Backend) => void play(backend, google),
    /** Only companies that have met it before are played for: whoever runs the server adds the row. */
    link: (organization: string, branch: string) =>
      running().database.run(
        service,
        `insert into google_reviews_credentials (organization_id, branch_id, is_sample, is_active, connection_status)
         values ($1, $2, true, false, 'disconnected')`,
        [organization, branch],
      ),
    /** The owner of the place allows the connection on Google's page, and his browser comes back with that. */
    async allows(token: string, branch_id: string, org_id: string): Promise<string> {
      const begun = await fetch(`${url}/functions/v1/google-reviews-oauth`, {
        method: 'POST',
        headers: { authorization: `Bearer ${token}` },
        body: JSON.stringify({ action: 'get_authorize_url', branch_id, org_id }),
      })
      const asked = new URL(((await begun.json()) as { url: string }).url).searchParams
      const back = new URLSearchParams({ code: consentCode(asked, 'owner'), state: asked.get('state')! })
      const { headers } = await fetch(`${url}/functions/v1/google-reviews-return?${back}`, {
        headers: { cookie: begun.headers.get('set-cookie')!.split(';')[0]! },
        redirect: 'manual',
      })
      return new URL(headers.get('location')!).searchParams.get('credentials_id')!
    },
    hears(rating: number, comment: string): void {
      const now = new Date().toISOString()
      const reviewer = { displayName: 'Gość' }
      reviews.push({
        reviewId: randomUUID(),
        reviewer,
        starRating: stars[rating - 1]!,
        comment,
        createTime: now,
        updateTime: now,
      })
    },
    /** How many reviews have an answer there. */
    answered: () => reviews.filter(({ reviewReply }) => reviewReply).length,
  }
}
