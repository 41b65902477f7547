interface Cancelled {
  success?: boolean
  error?: string
}

interface PlatformManager {
  body: { action: 'cancel_order'; order_id: string; cancel_reason: string }
  result: Cancelled
}

declare module '@/core/client/schema' {
  interface ServerFunctions {
    /** Tells the branch's delivery menus what the till has taken out of the sale or put back. */
    'hubrise-menu': {
      body:
        | { action: 'set_product_availability'; branch_id: string; pos_product_id: string; is_active: boolean }
        | { action: 'set_variant_availability'; branch_id: string; pos_variant_id: string; is_active: boolean }
      result: unknown
    }
    'hubrise-manage': {
      body: { action: 'cancel_order'; order_id: string; branch_id: string; reason: string }
      result: Cancelled
    }
    'uber-eats-manage': PlatformManager
    'wolt-manage': PlatformManager
    'bolt-food-manage': PlatformManager
    'glovo-manage': PlatformManager
    'pyszne-manage': PlatformManager
  }
}

export {}
