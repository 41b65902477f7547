/*
 * Pins standingOf to a fixed moment and walks through tokens and certificates that are good,
 * running out, expired or missing. A token entered on 10 March at noon ends 90 days later, on 8
 * June at noon, which is 7 days after now.
 */
import { expect, it } from 'vitest'
import { standingOf } from './standing'

const now = Date.parse('2027-06-01T12:00:00Z')
const token = {
  auth_method: 'token' as const,
  token: '•',
  token_stored_at: null as string | null,
  certificate_subject: null,
  certificate_valid_to: null,
}
/**
 * Keeps the token of the base record on purpose of the cases below: with the subject set to null,
 * the standing must be missing although a token is there.
 */
const certificate = { ...token, auth_method: 'xades_certificate' as const, certificate_subject: 'CN=Piec' }

it.each([
  [{ ...token, updated_at: '2027-05-01T00:00:00Z' }, { state: 'good' }],
  [
    { ...token, updated_at: '2027-03-10T12:00:00Z' },
    { state: 'expires', days: 7 },
  ],
  [{ ...token, updated_at: '2027-03-01T00:00:00Z' }, { state: 'expired' }],
  // renamed since: that makes no token younger
  [{ ...token, token_stored_at: '2027-03-01T00:00:00Z', updated_at: '2027-05-30T00:00:00Z' }, { state: 'expired' }],
  [{ ...token, token: null, updated_at: '2027-05-01T00:00:00Z' }, { state: 'missing' }],
  // a token that was stored before the certificate does not count
  [{ ...certificate, certificate_subject: null, updated_at: '2027-05-01T00:00:00Z' }, { state: 'missing' }],
  [{ ...certificate, certificate_valid_to: '2027-05-31T00:00:00Z', updated_at: '' }, { state: 'expired' }],
  [{ ...certificate, certificate_valid_to: '2029-05-31T00:00:00Z', updated_at: '' }, { state: 'good' }],
])('%o is %o', (integration, standing) => expect(standingOf(integration, now)).toEqual(standing))
