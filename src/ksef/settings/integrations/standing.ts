import type { Integration } from './useIntegrations'

const DAY = 86_400_000
const TOKEN_DAYS = 90
const SOON_DAYS = 14

export type Standing =
  | { state: 'missing' | 'expired' | 'good' }
  | {
      state: 'expires'
      /** in so many days */
      days: number
    }

/** Whether KSeF can be reached with what is stored. A token counts as expired 90 days after it was entered. */
export function standingOf(
  integration: Pick<
    Integration,
    'auth_method' | 'token' | 'certificate_subject' | 'certificate_valid_to' | 'token_stored_at' | 'updated_at'
  >,
  now: number,
): Standing {
  const { auth_method: method, token, certificate_subject: subject, certificate_valid_to: validTo } = integration
  const isToken = method === 'token'
  if (!(isToken ? token : subject)) return { state: 'missing' }
  const end = isToken
    ? Date.parse(integration.token_stored_at ?? integration.updated_at) + TOKEN_DAYS * DAY
    : Date.parse(validTo ?? '')
  if (Number.isNaN(end)) return { state: 'good' }
  if (end <= now) return { state: 'expired' }
  const days = Math.ceil((end - now) / DAY)
  return days <= SOON_DAYS ? { state: 'expires', days } : { state: 'good' }
}
