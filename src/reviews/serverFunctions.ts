/** An account of the person who allowed the connection, in Google's form. */
export interface GoogleAccount {
  /** its resource name, such as "accounts/1" */
  name: string
  accountName?: string
}

export interface GoogleLocation {
  /** its resource name, such as "locations/1" */
  name: string
  title?: string
  storefrontAddress?: { addressLines?: string[]; locality?: string; postalCode?: string }
}

/** Somebody who was on shift when a review was written. */
export interface ShiftEmployee {
  id: string
  name: string
}

type OfConnection = { credentials_id: string }
interface Act<Action extends string, Body, Result = object> {
  body: { action: Action } & Body
  result: Result & { error?: string }
}

declare module '@/core/client/schema' {
  interface Shapes {
    'google_reviews.shift_employees': ShiftEmployee[]
  }
  interface ServerFunctions {
    /** Connects branches to their places at Google. */
    'google-reviews-oauth':
      | Act<'get_authorize_url', { branch_id: string; org_id: string }, { url: string }>
      | Act<'list_accounts', OfConnection, { accounts: GoogleAccount[] }>
      | Act<'list_locations', OfConnection & { account_id: string }, { locations: GoogleLocation[] }>
      | Act<
          'link_location',
          OfConnection & { account_id: string; account_name: string; location_id: string; location_name: string }
        >
      | Act<'refresh_metadata', OfConnection, { refreshed: boolean }>
      | Act<'disconnect', OfConnection>
    'google-reviews-sync':
      | Act<'sync', OfConnection & { full_sync?: true }, { synced: number; complete: boolean }>
      | Act<'translate', { review_id: string; target_language: string }>
    'google-reviews-respond':
      | Act<'reply', OfConnection & { review_id: string; reply_text: string }>
      | Act<'delete_reply', OfConnection & { review_id: string }>
    'google-reviews-auto-reply': Act<'approve' | 'reject' | 'cancel', { queue_item_id: string }>
  }
}
