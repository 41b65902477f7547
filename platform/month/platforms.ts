import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { makeGlovo, makeUberEats, makeWolt, setPlayedPlatforms } from '@/delivery/backend/standins'
import { type Person, given } from './person'

export type PlatformName = 'wolt' | 'uber_eats' | 'glovo'

/** The delivery platforms at which the bakery's guests order. They outlive each stop of the server. */
export function playPlatforms(running: () => Backend, url: string) {
  const hears = (name: string) => ({ hears: `${url}/functions/v1/${name}-calls` })
  const played = {
    wolt: makeWolt(hears('wolt')),
    uber_eats: makeUberEats(hears('uber-eats')),
    glovo: makeGlovo(hears('glovo')),
  }
  return {
    ...played,
    meets: (backend: Backend) => setPlayedPlatforms(backend, played),
    /** The owner agrees on each platform's own page; Glovo has none, and the operator's staff enter the restaurant. */
    async link({ client }: Person, organization: string, branch_id: string): Promise<void> {
      for (const platform of ['wolt', 'uber_eats'] as const) {
        const { auth_url } = await given(
          client.invoke('delivery-links', { body: { action: 'begin', branch_id, platform } }),
        )
        const back = new URL(played[platform].consent(auth_url, branch_id)).searchParams
        const [code, state] = [back.get('code')!, back.get('state')!]
        await given(client.invoke('delivery-links', { body: { action: 'finish', code, state } }))
      }
      await running().database.run(
        service,
        `insert into delivery_accounts (organization_id, branch_id, platform, store_id) values ($1, $2, 'glovo', $3)`,
        [organization, branch_id, branch_id],
      )
    },
  }
}
