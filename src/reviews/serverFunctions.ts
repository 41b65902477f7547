/*
 * Describes to the type checker what the review server functions take and what they answer;
 * nothing here exists at run time. Act builds one request with its result, and the declarations at
 * the end add these to the ServerFunctions and Shapes of the client's schema. Each function's name
 * leads to one Act or a union of them, told apart by the action in the body. A change here changes
 * no server code, so both sides have to be kept in step.
 */
import type {
  ActionLink,
  AttributeMetadata,
  AttributeValue,
  BusinessLocation,
  Category,
  FoodMenu,
  Hours,
  LocationFields,
  MediaItem,
  MetricSeries,
  PostData,
  SearchKeyword,
} from './profile/listing'

/** An account of the person who allowed the connection, in Google's form. */
export interface GoogleAccount {
  /** its resource name, such as "accounts/1" */
  name: string
  /**
   * Optional, so whoever shows an account needs something to fall back on, such as its resource
   * name.
   */
  accountName?: string
}

export interface GoogleLocation {
  /** its resource name, such as "locations/1" */
  name: string
  title?: string
  /**
   * The address and each part of it can be absent on their own, so a reader must check every
   * level.
   */
  storefrontAddress?: { addressLines?: string[]; locality?: string; postalCode?: string }
}

/** Somebody who was on shift when a review was written. */
export interface ShiftEmployee {
  id: string
  name: string
}

/**
 * Joined to the body of the actions that work on one connection. Others name their subject
 * differently: translate takes a review_id, check_rank a tracker_id, and get_authorize_url a
 * branch and an organisation.
 */
type OfConnection = { credentials_id: string }
/**
 * Puts the action beside the other fields of the body, and an optional error beside those of the
 * result. Act<'sync', ...> thus needs action 'sync' with credentials_id, and answers synced and
 * complete. Where no Result is given, as for disconnect, error is the one field a caller can read.
 * A union as Action, as in approve, reject or cancel, lets several actions share one body.
 */
interface Act<Action extends string, Body, Result = object> {
  body: { action: Action } & Body
  result: Result & { error?: string }
}

/**
 * As the file has imports and exports of its own, this extends the existing module instead of
 * declaring a new one. The path must be the one under which the schema is imported.
 */
declare module '@/core/client/schema' {
  // Gives the value stored under this name its form, a list of employees.
  interface Shapes {
    'google_reviews.shift_employees': ShiftEmployee[]
  }
  // The keys are the names of the functions, and the action picks the member of the union. With
  // 'google-reviews-sync', 'translate' asks for review_id and target_language, and credentials_id
  // is no part of it.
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
      /** `replaces` is the reply that stood there when this one was written, or null. */
      | Act<'reply', OfConnection & { review_id: string; reply_text: string; replaces?: string | null }>
      | Act<'delete_reply', OfConnection & { review_id: string }>
    'google-reviews-auto-reply': Act<'approve' | 'reject' | 'cancel', { queue_item_id: string }>
    /** A branch's listing at Google: what is named in a change is changed, all else stays. */
    'google-business-profile':
      | Act<'get_location', OfConnection, { location: BusinessLocation }>
      | Act<'update_location', OfConnection & { fields: LocationFields }>
      | Act<'get_hours', OfConnection, { hours: Hours }>
      | Act<'update_hours', OfConnection & Hours>
      | Act<
          'search_categories',
          OfConnection & { query: string; regionCode: string; languageCode: string },
          { categories: Category[] }
        >
      | Act<'list_posts', OfConnection>
      | Act<'create_post', OfConnection & { postData: PostData }>
      | Act<'update_post', OfConnection & { post_name: string; postData: PostData; changed: (keyof PostData)[] }>
      | Act<'delete_post', OfConnection & { post_name: string }>
    'google-business-extras':
      | Act<'list_attribute_metadata', OfConnection, { attributeMetadata: AttributeMetadata[] }>
      | Act<'get_attributes', OfConnection, { attributes: AttributeValue[] }>
      | Act<'update_attributes', OfConnection & { attributes: AttributeValue[] }>
      | Act<'list_media', OfConnection, { mediaItems: MediaItem[] }>
      | Act<
          'create_media',
          OfConnection & {
            mediaFormat: 'PHOTO' | 'VIDEO'
            /**
             * The media is passed by its address here, whereas upload_media_bytes carries the
             * content itself as base64 in the body.
             */
            sourceUrl: string
            /**
             * Nested in this action, while upload_media_bytes takes category at the top level of
             * its body.
             */
            locationAssociation: { category: string }
            /**
             * The one field of this body that may be left out.
             */
            description?: string
          }
        >
      | Act<'upload_media_bytes', OfConnection & { base64Data: string; mimeType: string; category: string }>
      | Act<'delete_media', OfConnection & { media_name: string }>
      | Act<
          'list_action_types',
          OfConnection,
          { placeActionTypeMetadata: { placeActionType: string; displayName?: string }[] }
        >
      | Act<'list_action_links', OfConnection, { placeActionLinks: ActionLink[] }>
      | Act<'create_action_link', OfConnection & { uri: string; placeActionType: string; isPreferred: boolean }>
      | Act<'update_action_link', OfConnection & { link_name: string; uri?: string; isPreferred?: boolean }>
      | Act<'delete_action_link', OfConnection & { link_name: string }>
      /** The version tells a later change whether the menu still is what was read. */
      | Act<'get_food_menu', OfConnection, { foodMenus: FoodMenu[]; version: string }>
      | Act<'update_food_menu', OfConnection & { menus: FoodMenu[]; version: string }>
      | Act<
          'get_insights',
          OfConnection & { startDate: string; endDate: string },
          { multiDailyMetricTimeSeries: ({ dailyMetricTimeSeries?: MetricSeries[] } & MetricSeries)[] }
        >
      | Act<'get_search_keywords', OfConnection & { months: number }, { searchKeywords: SearchKeyword[] }>
      | Act<'get_verification', OfConnection, { verification: { verify?: string; hasVoiceOfMerchant?: boolean } }>
    'google-rank-tracker': Act<'check_rank', { tracker_id: string }, { found: boolean; position: number | null }>
  }
}
