import type { Platform } from '../orders/orderStates'

/** Where each platform's dishes are known: the table, and in it the columns of the restaurant's account and of the dish. */
export const mappingTables = {
  uber_eats: ['uber_eats_product_mappings', 'uber_credentials_id', 'uber_item_id'],
  wolt: ['wolt_product_mappings', 'wolt_credentials_id', 'wolt_item_id'],
  bolt_food: ['bolt_food_product_mappings', 'bolt_credentials_id', 'bolt_item_key'],
  glovo: ['glovo_product_mappings', 'glovo_credentials_id', 'glovo_product_id'],
  pyszne: ['pyszne_product_mappings', 'pyszne_credentials_id', 'pyszne_product_id'],
} satisfies Record<Exclude<Platform, 'hubrise'>, string[]>
