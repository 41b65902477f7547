import { useGatewayChange, useGatewayQuery } from './useGateway'

export interface SentMessage {
  id: string
  phone: string
  employee_name?: string | null
  branch_name?: string | null
  sent_at?: string | null
  /** whether it went out: "sent", "failed" */
  status: string
  /** how far it came: "sent", "delivered", "read" */
  delivery_status?: string | null
  content: string | null
  error?: string | null
  account_id?: string | null
}

export interface HistoryFilter {
  phone?: string
  status?: string
  limit?: number
  offset?: number
}

export const useWaStats = () =>
  useGatewayQuery<{ todaySent?: number; todayFailed?: number; activeNotifications?: number }>(['wa-stats'], '/stats', {
    every: 60_000,
  })

/** The newest first; `phone` is what somebody searches for, a name or a number. */
export function useWaHistory(filter: HistoryFilter) {
  const asked = Object.entries(filter).filter(([, value]) => value)
  const query = new URLSearchParams(asked.map(([name, value]) => [name, String(value)]))
  return useGatewayQuery<{ data: SentMessage[]; total: number }>(['wa-history', filter], `/history?${query}`, {
    keeps: true,
  })
}

export const useSendWaMessage = () =>
  useGatewayChange(
    (body: { phone: string; content: string; queue: boolean; account_id?: string }) => ({ path: '/send', body }),
    ['wa-history', 'wa-stats'],
  )
