/*
 * Turns the gateway's repair endpoints into hooks: two lists that are read again every 30 seconds,
 * and changes that renew the lists they touch as soon as they succeed.
 */
import { useGatewayChange, useGatewayQuery } from './useGateway'

export interface SessionReset {
  id: string
  phone: string
  account_id: string
  reason: string
  files_deleted: number
  created_at: string
}

export interface DeliveryFailure {
  id: string
  phone: string
  content: string | null
  attempts: number
  first_attempted_at?: string | null
  last_attempted_at?: string | null
  meta?: { employee_name?: string; branch_name?: string } | null
}

/**
 * These names come first in the query keys, and a change invalidates by that first part alone, so
 * lists with any limit or filter are renewed together.
 */
const RESETS = 'wa-session-resets'
const FAILURES = 'wa-delivery-failures'
const listOf = <Entry>(answer: { data: Entry[] }) => answer.data

export const useWaSessionResets = (limit = 100) =>
  useGatewayQuery([RESETS, limit], `/admin/session-resets?limit=${limit}`, {
    every: 30_000,
    select: listOf<SessionReset>,
  })

export const useWaDeliveryFailures = (onlyOpen = true, limit = 100) =>
  useGatewayQuery(
    [FAILURES, onlyOpen, limit],
    `/admin/delivery-failures?limit=${limit}${onlyOpen ? '&only_open=1' : ''}`,
    { every: 30_000, select: listOf<DeliveryFailure> },
  )

/**
 * A reset on one account reports `filesDeleted` directly; one on all accounts reports a count for
 * each entry of `results`.
 */
interface ResetResult {
  filesDeleted?: number
  results?: Record<string, { filesDeleted?: number }>
}

/** Forgets the keys that the gateway shares with a phone: on one account, or without one on all. */
export const useResetWaSession = () =>
  useGatewayChange<{ phone: string; account_id?: string | null; reason: string }, ResetResult>(
    ({ phone, account_id, reason }) =>
      account_id
        ? { path: '/admin/reset-session', body: { phone, account_id, reason } }
        : { path: '/admin/reset-session-all', body: { phone, reason } },
    [RESETS],
  )

/**
 * `results` wins when both are present, and an entry without a count adds 0: counts of 3, none and
 * 2 give 5.
 */
export const deletedFiles = ({ filesDeleted = 0, results }: ResetResult): number =>
  results ? Object.values(results).reduce((sum, each) => sum + (each.filesDeleted ?? 0), 0) : filesDeleted

export const useRunWaSweep = () => useGatewayChange(() => ({ path: '/admin/run-sweep' }), [RESETS])

export const useResolveDeliveryFailure = () =>
  useGatewayChange((id: string) => ({ path: `/admin/delivery-failures/${id}/resolve` }), [FAILURES])

/**
 * Renews the resets too, not just the failures, unlike resolving.
 */
export const useResendDeliveryFailure = () =>
  useGatewayChange((id: string) => ({ path: `/admin/delivery-failures/${id}/resend` }), [FAILURES, RESETS])
