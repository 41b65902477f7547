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

declare module '@/core/client/schema' {
  interface Shapes {
    get_delivery_times_summary: DeliveryTimesSummary
  }
  interface ServerFunctions {
    /** Tells the branch's delivery menus what the till has taken out of the sale or put back. */
    'hubrise-menu':
      | Change<{ action: 'set_product_availability'; branch_id: string; pos_product_id: string; is_active: boolean }>
      | Change<{ action: 'set_variant_availability'; branch_id: string; pos_variant_id: string; is_active: boolean }>
    'hubrise-manage':
      | Act<{ action: 'accept_order'; order_id: string; branch_id: string; confirmed_time?: string }>
      | Act<{ action: 'reject_order'; order_id: string; branch_id: string; reason: string }>
      | Act<{ action: 'cancel_order'; order_id: string; branch_id: string; reason: string }>
      | Act<{ action: 'mark_ready'; order_id: string; branch_id: string }>
      | Act<{ action: 'update_time'; order_id: string; branch_id: string; confirmed_time: string }>
    'uber-eats-manage': PlatformManager
    'wolt-manage': PlatformManager
    'bolt-food-manage': PlatformManager
    'glovo-manage': PlatformManager
    'pyszne-manage': PlatformManager
  }
}
