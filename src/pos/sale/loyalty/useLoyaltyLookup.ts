/*
 * Puts two questions to the backend, who a guest is and what a code is worth, and turns loosely
 * filled answers into complete records with defaults. Each question notes the current guest before
 * the call and drops the answer if that guest has gone by the time it comes. They fail
 * differently: searchCustomer throws for its caller to catch, while validateCode returns an object
 * with an error text. Each has its own busy flag, so one does not block the other.
 */
import { translate } from '@/core/texts'
import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { useOrganization } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { type AppliedLoyaltyCode, type LoyaltyCustomer, sameGuest } from '../cart/state'

/**
 * Any field may be missing or null in an answer, so each must be checked or given a default before
 * it counts as found.
 */
type Told<Found> = { [Name in keyof Found]?: Found[Name] | null }

/**
 * Merged into the client's own interface, which gives the two calls below their result types.
 */
declare module '@/core/client/schema' {
  interface Shapes {
    loyalty_find_customer: (Told<LoyaltyCustomer> & { several?: true }) | null
    loyalty_validate_code: Told<AppliedLoyaltyCode> & { error?: string; valid?: boolean }
  }
}

/** Finds members of the loyalty programme, and what their codes are worth. */
export function useLoyaltyLookup(branchId: string | null) {
  const { currentOrganization } = useOrganization()
  const [isSearching, setSearching] = useState(false)
  const [isValidating, setValidating] = useState(false)

  /** Several guests may share a telephone; nobody is told of one that was looked up for a guest who has left. */
  async function searchCustomer(query: string): Promise<LoyaltyCustomer | 'several' | 'left' | null> {
    const asked = query.trim()
    if (!currentOrganization || !asked) return null
    // Has to be taken before the await; afterwards it would describe whoever is at the till by
    // then.
    const isHere = sameGuest()
    setSearching(true)
    const { data, error } = await backendClient.call('loyalty_find_customer', {
      p_query: asked,
      p_organization_id: currentOrganization.id,
      p_branch_id: branchId,
    })
    // Cleared ahead of the exits below, so the button does not stay busy when the guest has left
    // or an error is thrown.
    setSearching(false)
    // Differs from null, so the caller does not announce that nobody was found.
    if (!isHere()) return 'left'
    if (error) {
      console.error('Loyalty search error:', error)
      throw error
    }
    // Comes before the check for an id, or a shared number would be reported as not found.
    if (data?.several) return 'several'
    if (!data?.customer_id) return null
    return {
      customer_id: data.customer_id,
      full_name: data.full_name ?? null,
      phone: data.phone ?? null,
      email: data.email ?? null,
      membership_id: data.membership_id ?? null,
      program_id: data.program_id ?? null,
      program_type: data.program_type ?? 'stamps',
      points_balance: data.points_balance ?? 0,
      total_visits: data.total_visits ?? 0,
      completed_cards: data.completed_cards ?? 0,
      active_card: data.active_card ?? null,
    }
  }

  async function validateCode(code: string): Promise<AppliedLoyaltyCode | { error: string } | null> {
    const asked = code.trim().toUpperCase()
    if (!asked) return null
    const isHere = sameGuest()
    setValidating(true)
    const { data, error } = await backendClient.call('loyalty_validate_code', { p_code: asked })
    setValidating(false)
    // Asked before the error, so a failed check for a departed guest stays silent too.
    if (!isHere()) return null
    if (error) {
      console.error('Loyalty validate error:', error)
      return { error: failureText(error) || translate('till.codeFailed') }
    }
    // An answer marked valid but lacking its kind or reward type is refused as well. The backend's
    // own reason is preferred over the general text.
    if (data.error || !data.valid || !data.kind || !data.reward_type)
      return { error: data.error || translate('till.unknownCode') }
    // The value may come as text: '12.5' becomes 12.5, and anything that is no number becomes 0.
    // Without a name the code itself is shown.
    return {
      kind: data.kind,
      redemption_id: data.redemption_id ?? null,
      coupon_id: data.coupon_id ?? null,
      membership_id: data.membership_id ?? null,
      name: data.name ?? asked,
      reward_type: data.reward_type,
      value: Number(data.value) || 0,
      min_order_value: data.min_order_value ?? null,
    }
  }

  return { isSearching, isValidating, searchCustomer, validateCode }
}
