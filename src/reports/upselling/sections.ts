/** Products of which an order has to hold one; categories stand for all that is in them. */
export interface UpsellCondition {
  name: string
  category_ids: string[]
  /** products and sets */
  product_ids: string[]
}

/** What the guest orders, what somebody should add to it, and what is an upsell by itself. */
export interface UpsellSections {
  main: UpsellCondition[]
  upsell: UpsellCondition[]
  auto_pass: UpsellCondition[]
}

declare module '@/core/client/schema' {
  interface Shapes {
    'pos_upsell_configs.main_groups': Partial<UpsellSections> | UpsellCondition[] | null
  }
}

/** Also of what was stored once: a plain list, whose first condition was the main one. */
export function normalizeUpsellSections(stored: Partial<UpsellSections> | UpsellCondition[] | null): UpsellSections {
  if (Array.isArray(stored)) return { main: stored.slice(0, 1), upsell: stored.slice(1), auto_pass: [] }
  if (!stored?.main) return { main: [], upsell: [], auto_pass: [] }
  return { main: stored.main, upsell: stored.upsell ?? [], auto_pass: stored.auto_pass ?? [] }
}

/** What stands in no category that is in use. */
export const UNCATEGORIZED = '__uncategorized__'
