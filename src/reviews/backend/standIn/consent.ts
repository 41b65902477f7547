/*
 * Plays Google's consent and token exchange without storing any grant: codes and tokens carry
 * their owner in their own text. A code from consentCode goes to the token route, whose access
 * token ownerOfToken later turns back into the owner. The only state consulted is the world's set
 * of withdrawn owners.
 */
import type { Hono } from 'hono'
import type { Played, World } from './world'

interface Grant {
  owner: string
  /** Google gives it for the first consent, later only to who asks for the consent anew */
  withRefreshToken: boolean
}

const asCode = (grant: Grant) => Buffer.from(JSON.stringify(grant)).toString('base64url')

/** What somebody brings back from Google's page once he has agreed. */
export const consentCode = (asked: URLSearchParams, owner: string): string =>
  asCode({ owner, withRefreshToken: asked.get('access_type') === 'offline' && asked.get('prompt') === 'consent' })

const lifeSeconds = 3600

/**
 * "access_anna_1700000000000" gives anna until that millisecond, then null. An owner's name must
 * hold no underscore or space, or the pattern won't match.
 */
export const ownerOfToken = (token: string): string | null => {
  const [, owner, until] = /^access (\S+) (\d+)$/.exec(token.replaceAll('_', ' ')) ?? []
  return owner && Number(until) > Date.now() ? owner : null
}

export function tokenRoutes(routes: Hono<Played>, { withdrawn }: World): void {
  routes.post('/token', async (context) => {
    const said = new URLSearchParams(await context.req.text())
    const refused = () => context.json({ error: 'invalid_grant' }, 400)
    let grant: Grant
    if (said.get('grant_type') === 'authorization_code') {
      try {
        grant = JSON.parse(Buffer.from(said.get('code') ?? '', 'base64url').toString()) as Grant
      } catch {
        return refused()
      }
    } else {
      const owner = /^refresh_(.+)$/.exec(said.get('refresh_token') ?? '')?.[1]
      if (!owner) return refused()
      grant = { owner, withRefreshToken: false }
    }
    // Checked for both kinds of grant, so neither a code nor a refresh token works after a
    // withdrawal.
    if (withdrawn.has(grant.owner)) return refused()
    return context.json({
      access_token: `access_${grant.owner}_${Date.now() + lifeSeconds * 1000}`,
      expires_in: lifeSeconds,
      token_type: 'Bearer',
      ...(grant.withRefreshToken && { refresh_token: `refresh_${grant.owner}` }),
    })
  })
}
