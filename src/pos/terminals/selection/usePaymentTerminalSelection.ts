/*
 * Works out which card terminal a cashier uses in a branch. A choice made here comes first,
 * otherwise the preference stored for the user and branch, and if neither names a listed terminal,
 * the sole one. The list of terminals starts from the copy in localStorage and is then read from
 * the backend, which renews that copy. A new choice counts at once in local state, while the
 * preference is saved in the background.
 */
import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { useAuth } from '@/auth'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import type { PaymentTerminal } from '../payment/records'
import { withinReach } from './withinReach'

const FRESH_MS = 5 * 60_000
/**
 * One shared array, so that the terminals keep the same identity from render to render while there
 * is no data.
 */
const none: PaymentTerminal[] = []

const keptAt = (branchId: string) => `kelmora_card_terminals:${branchId}`

/** As this device knew them last: a till that starts without a network still reaches a terminal beside it. */
function knownTerminals(branchId: string): PaymentTerminal[] | undefined {
  try {
    // A missing key becomes the text 'null', which parses to null and ends as undefined, so the
    // query starts without initial data rather than with null.
    return (JSON.parse(localStorage.getItem(keptAt(branchId)) ?? 'null') as PaymentTerminal[] | null) ?? undefined
  } catch {
    return undefined
  }
}

function keepTerminals(branchId: string, terminals: readonly PaymentTerminal[]): void {
  try {
    localStorage.setItem(keptAt(branchId), JSON.stringify(terminals))
  } catch {
    // they are read anew with the next start
  }
}

async function fetchActiveTerminals(branchId: string): Promise<PaymentTerminal[]> {
  const { data, error } = await backendClient
    .from('payment_terminals')
    .select([
      'id',
      'name',
      'provider',
      'terminal_ip',
      'terminal_port',
      'cash_register_id',
      'terminal_tid',
      'app2app_brand',
      'app2app_env',
      'tips_enabled',
      'tip_mode',
      'cashback_enabled',
      'cashback_max',
    ])
    .eq('branch_id', branchId)
    .eq('is_active', true)
    .order('created_at')
  if (error) throw error
  // Stored as read, before withinReach filters it: the filter runs as the query's select and
  // leaves the cached list whole.
  keepTerminals(branchId, data)
  return data
}

export interface PaymentTerminalSelection {
  /** the branch's active ones */
  terminals: readonly PaymentTerminal[]
  selectedId: string | null
  selectedTerminal: PaymentTerminal | null
  select: (id: string) => void
  /**
   * False from the start when this device has a stored list, even while the backend is still being
   * read.
   */
  loading: boolean
  hasTerminals: boolean
}

/** The card terminal that this cashier uses in the branch: the one chosen last, or the only one. */
export function usePaymentTerminalSelection(branchId: string): PaymentTerminalSelection {
  const queryClient = useQueryClient()
  const userId = useAuth().user?.id
  const organizationId = useOrganization().currentOrganization?.id
  const [chosen, setChosen] = useState<{ branchId: string; id: string } | null>(null)

  const active = useQuery({
    queryKey: ['payment-terminals-active', branchId],
    select: withinReach,
    queryFn: () => fetchActiveTerminals(branchId),
    enabled: Boolean(branchId),
    staleTime: FRESH_MS,
    // The update time of 0 marks the stored list as long stale, so it shows at once and is still
    // read anew. Without it the copy would pass for fresh for five minutes.
    initialData: () => knownTerminals(branchId),
    initialDataUpdatedAt: 0,
  })
  const preferenceKey = ['payment-terminal-pref', branchId, userId]
  const preference = useQuery({
    queryKey: preferenceKey,
    queryFn: async () => {
      const { data, error } = await backendClient
        .from('pos_user_payment_terminal')
        .select(['payment_terminal_id'])
        .eq('branch_id', branchId)
        .eq('user_id', userId!)
        .maybeSingle()
      if (error) throw error
      // No row gives null, because a React Query function must not resolve to undefined.
      return data?.payment_terminal_id ?? null
    },
    enabled: Boolean(branchId && userId),
    staleTime: FRESH_MS,
  })

  const terminals = active.data ?? none
  const known = (id: string | null | undefined) => terminals.find((terminal) => terminal.id === id)
  // With A and B listed and B preferred, B is taken. If B is no longer active and only A is left,
  // B is not found and A steps in; with A and C left the result is null and the cashier has to
  // choose. A choice made in another branch is passed over by its branchId.
  const selectedTerminal =
    (chosen?.branchId === branchId ? known(chosen.id) : known(preference.data)) ??
    (terminals.length === 1 ? terminals[0]! : null)

  async function remember(id: string): Promise<void> {
    if (!userId || !organizationId) return
    // The conflict on user and branch overwrites the cashier's earlier preference instead of
    // adding a second row.
    await backendClient.from('pos_user_payment_terminal').upsert(
      {
        user_id: userId,
        organization_id: organizationId,
        branch_id: branchId,
        payment_terminal_id: id,
        updated_at: new Date().toISOString(),
      },
      { onConflict: ['user_id', 'branch_id'] },
    )
    await queryClient.invalidateQueries({ queryKey: preferenceKey })
  }

  return {
    terminals,
    selectedId: selectedTerminal?.id ?? null,
    selectedTerminal,
    select(id) {
      setChosen({ branchId, id })
      void remember(id)
    },
    loading: active.isLoading,
    hasTerminals: terminals.length > 0,
  }
}
