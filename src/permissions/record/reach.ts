/*
 * Condenses the many columns of a module's rights into whether somebody sees, changes or deletes
 * there. Without has_access all three are false, whatever else is granted.
 */
import type { ModuleName } from '@/core/permissions'
import { dashboardAlerts, type Flag } from './rightLists'
import type { Rights } from './rights'

const general: Flag[] = ['can_create', 'can_edit']
/**
 * An empty list means that no flag counts as changing; a module that is absent falls back to
 * can_create and can_edit.
 */
const flagsThatChange: { [Module in ModuleName]?: Flag[] } = {
  dashboard: [],
  invoices_ksef: [],
  reports: [],
  ai_assistant: [],
  pos: [
    'pos_can_access_sales',
    'pos_can_access_kitchen',
    'pos_can_access_tables',
    'pos_can_access_reservations',
    'pos_can_access_config',
  ],
  inventory: [...general, 'inventory_can_do_inventory_count', 'inventory_b2b_can_receive', 'inventory_can_access_b2b'],
  google_reviews: ['google_reviews_can_access_settings', 'google_reviews_can_access_business_profile'],
}

/** What somebody's rights in a module come to. */
export function reachOf(module: ModuleName, rights: Rights): { sees: boolean; changes: boolean; deletes: boolean } {
  const sees = rights.has_access === true
  // Being listed above also rules out deleting, except for inventory, so adding a module there
  // alters two answers.
  const hasDeleting = module === 'inventory' || (module !== 'settings' && !(module in flagsThatChange))
  const changes =
    module === 'settings'
      ? Boolean(rights.settings_tabs?.length)
      : (flagsThatChange[module] ?? general).some((flag) => rights[flag])
  return {
    sees,
    changes: sees && changes,
    deletes: sees && hasDeleting && rights.can_delete === true,
  }
}

export const shownAlerts = (rights: Rights) => dashboardAlerts.filter(([shown]) => rights[shown])
