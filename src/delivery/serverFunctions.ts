import type { Row } from '@/core/client/tables'

interface Told {
  /** the platform took it */
  success: boolean
  error?: string
}
interface Act<Body> {
  body: Body
  result: Told
}

interface Change<Body> {
  body: Body
  result: { error?: string }
}

type PlatformManager =
  | Act<{ action: 'accept_order'; order_id: string; prep_time_minutes?: number; order_pickup_instructions?: string }>
  | Act<{ action: 'deny_order'; order_id: string; deny_reason: string; deny_reason_id: string }>
  | Act<{ action: 'cancel_order'; order_id: string; cancel_reason: string }>
  | Act<{ action: 'mark_ready'; order_id: string }>
  | Act<{ action: 'update_ready_time'; order_id: string; prep_time_minutes: number }>
  | Act<{ action: 'update_delivery_status'; order_id: string; delivery_status: DeliveryProgress }>
  | Act<{ action: 'resolve_fulfillment_issues'; order_id: string; fulfillment_issues: unknown }>

/** How far the restaurant's own courier is. */
export type DeliveryProgress = 'started' | 'arriving' | 'delivered'

/** When the platforms take orders for a branch: for each day the times from and to, as HH:MM. */
export type OpeningHours = Partial<Record<WeekDay, { from: string; to: string }[]>>
export type WeekDay = 'monday' | 'tuesday' | 'wednesday' | 'thursday' | 'friday' | 'saturday' | 'sunday'

export interface DeliverySettings {
  auto_accept_orders: boolean
  auto_accept_delay_seconds: number
  default_prep_time_minutes: number
  opening_hours: OpeningHours
}

/** Orders of a period in a few figures; times are whole numbers. */
export interface DeliveryTimesSummary {
  zamowien: number
  przyjetych: number
  sredni_czas_przyjecia_sek: number | null
  mediana_przyjecia_sek: number | null
  najdluzsze_przyjecie_sek: number | null
  sredni_czas_realizacji_min: number | null
  z_pomiarem_realizacji: number
  pracownicy: {
    osoba: string
    zrodlo: 'app' | 'receipt' | 'shift'
    przyjetych: number
    sredni_czas_przyjecia_sek: number | null
    sredni_czas_realizacji_min: number | null
    wydluzanych: number
  }[]
}

/** A category of the till's menu, with the products that stand in it itself. */
export interface OfferedCategory {
  id: string
  name: string
  parent_id: string | null
  product_count: number
  already_imported: boolean
}
export interface OfferedProduct {
  id: string
  name: string
  category_id: string | null
  price: number | null
  has_image: boolean
  already_imported: boolean
}

/** A set of the till with its settings for the platforms, and how much of it they can show. */
export interface DeliverySet {
  pos_set_id: string
  name: string
  pos_price: number
  cfg: Row<'hubrise_catalog_sets'> | null
  /** the dishes that its steps offer */
  coverage: { total: number; in_delivery: number }
  steps: {
    id: string
    name: string
    min_selections: number
    max_selections: number
    included_in_price: boolean
    products: { id: string; name: string; in_delivery: boolean; variants: { name: string; in_delivery: boolean }[] }[]
  }[]
}

export interface AvailabilityRule {
  id: string
  name: string
  trigger_mode: 'all' | 'any' | 'event'
  is_enabled: boolean
  hubrise_availability_rule_items: { role: 'trigger' | 'trigger_on' | 'target'; item_id: string }[]
}
export interface SavedRule extends Pick<AvailabilityRule, 'name' | 'trigger_mode' | 'is_enabled'> {
  /** none for a new rule */
  rule_id?: string
  trigger_item_ids: string[]
  target_item_ids: string[]
  switch_on_item_ids: string[]
}

/** What of the menu has reached the platforms. */
export interface SyncReport {
  products_synced: number
  deals_synced: number
  images_synced: number
  sold_out_pushed: number
  /** what was left out, each with its reason */
  warnings: string[]
}

interface Asked<Action extends string, Body, Result> {
  body: { action: Action } & Body
  result: Result | { error: string }
}
type OfBranch = { branch_id: string }
type OfLink = { connection_id: string }

type DeliveryMenu =
  | Asked<'list_pos_categories', OfBranch, { categories: OfferedCategory[] }>
  | Asked<'list_pos_products', OfBranch, { products: OfferedProduct[] }>
  | Asked<
      'init_from_pos',
      OfBranch & { category_ids?: string[]; product_ids?: string[] },
      { items_created: number; categories_created: number }
    >
  | Asked<'sync_catalog', OfBranch, SyncReport>
  | Asked<'push_inventory', OfBranch, { items_pushed: number }>
  | Asked<'update_availability', OfBranch & { item_id: string; is_active: boolean }, object>
  | Asked<'upload_image', OfBranch & { item_id: string; image_url: string }, object>
  | Asked<'list_sets', OfBranch, { sets: DeliverySet[]; delivery_categories: { id: string; name: string }[] }>
  | Asked<'list_rules', OfLink, { rules: AvailabilityRule[] }>
  | Asked<'save_rule', OfLink & SavedRule, { rules_changed: number }>
  | Asked<'delete_rule', OfLink & { rule_id: string }, object>

/** The platforms that a server can reach by itself. */
export type DirectPlatform = 'wolt' | 'uber_eats' | 'glovo'
/** Those that ask a restaurant's owner whether he agrees. */
export type SignInPlatform = Exclude<DirectPlatform, 'glovo'>

export interface PlatformLink {
  platform: DirectPlatform
  /** as the platform names it; none while the branch is not linked there */
  restaurant: string | null
  /** the platform no longer takes the branch's key: its owner has to agree again */
  is_refused: boolean
  /** it sends no orders until then, as the restaurant wants it */
  paused_until: string | null
}

/** The restaurant that was linked, or those of which the owner chooses one. */
export type LinkOutcome = { restaurant: string } | { restaurants: { id: string; name: string }[] }

declare module '@/core/client/schema' {
  interface Shapes {
    get_delivery_times_summary: DeliveryTimesSummary
    'hubrise_connections.opening_hours': OpeningHours
  }
  interface ServerFunctions {
    /** The menu that a branch shows at the platforms. The till tells it what has been taken out of the sale or put back. */
    'hubrise-menu':
      | DeliveryMenu
      | Change<{ action: 'set_product_availability'; branch_id: string; pos_product_id: string; is_active: boolean }>
      | Change<{ action: 'set_variant_availability'; branch_id: string; pos_variant_id: string; is_active: boolean }>
    'hubrise-manage':
      | Act<{ action: 'accept_order'; order_id: string; branch_id: string; confirmed_time?: string }>
      | Act<{ action: 'reject_order'; order_id: string; branch_id: string; reason: string }>
      | Act<{ action: 'cancel_order'; order_id: string; branch_id: string; reason: string }>
      | Act<{ action: 'mark_ready'; order_id: string; branch_id: string }>
      | Act<{ action: 'update_time'; order_id: string; branch_id: string; confirmed_time: string }>
      | Act<{
          action: 'update_delivery_status'
          order_id: string
          branch_id: string
          delivery_status: DeliveryProgress
        }>
      | Change<{ action: 'pause_ordering'; branch_id: string; duration_minutes?: number }>
      | Change<{ action: 'resume_ordering'; branch_id: string }>
      | Change<{ action: 'set_busy'; branch_id: string; extra_minutes: number; duration_minutes: number }>
      | Change<{ action: 'clear_busy'; branch_id: string }>
      | Change<{ action: 'update_settings'; branch_id: string } & Partial<DeliverySettings>>
    /** Links a branch to a location of the aggregator; all but the call-back is for the operator's staff. */
    'hubrise-oauth':
      | { body: { action: 'initiate'; branch_id: string }; result: { auth_url: string } }
      | {
          body: { action: 'callback'; code: string; state: string }
          result: { location_name: string | null; error?: string }
        }
      | Change<{ action: 'repair_callback'; branch_id: string }>
      | Change<{ action: 'disconnect'; branch_id: string }>
    /** Links a branch to its restaurants at single platforms, for whoever runs the company; cooks may pause them. */
    'delivery-links':
      | { body: { action: 'list'; branch_id: string }; result: { links: PlatformLink[] } }
      | { body: { action: 'pause'; branch_id: string; duration_minutes: number }; result: object }
      | { body: { action: 'resume'; branch_id: string }; result: object }
      | { body: { action: 'begin'; branch_id: string; platform: SignInPlatform }; result: { auth_url: string } }
      | { body: { action: 'finish'; code: string; state: string }; result: LinkOutcome }
      | {
          body: { action: 'choose'; state: string; restaurant: { id: string; name: string } }
          result: LinkOutcome
        }
      | { body: { action: 'enter'; branch_id: string; store_id: string }; result: object }
      | { body: { action: 'end'; branch_id: string; platform: DirectPlatform }; result: object }
    'uber-eats-manage': PlatformManager
    'wolt-manage': PlatformManager
    'bolt-food-manage': PlatformManager
    'glovo-manage': PlatformManager
    'pyszne-manage': PlatformManager
  }
}
