/*
 * Converts a rule between the shape it is stored in, one list of items with roles, and the shape
 * the form edits, three lists of ids. The way back picks its fields by name, so anything else that
 * was copied from the stored rule is not sent.
 */
import type { AvailabilityRule, SavedRule } from '../../serverFunctions'

export type TriggerMode = AvailabilityRule['trigger_mode']
export const triggerModes: readonly TriggerMode[] = ['all', 'any', 'event']

/** A rule while somebody edits it. */
export interface WorkingRule {
  /**
   * Missing for a new rule; toSavedRule then leaves rule_id out altogether.
   */
  id?: string
  name: string
  trigger_mode: TriggerMode
  is_enabled: boolean
  sources: string[]
  switchOn: string[]
  targets: string[]
}

/**
 * One object shared by every new rule, so it must not be changed in place; edits build new objects
 * and arrays.
 */
export const emptyRule: WorkingRule = {
  name: '',
  trigger_mode: 'all',
  is_enabled: true,
  sources: [],
  switchOn: [],
  targets: [],
}

export const toWorkingRule = ({ hubrise_availability_rule_items: items, ...rule }: AvailabilityRule): WorkingRule => {
  const withRole = (role: (typeof items)[number]['role']) =>
    items.filter((item) => item.role === role).map(({ item_id }) => item_id)
  return { ...rule, sources: withRole('trigger'), switchOn: withRole('trigger_on'), targets: withRole('target') }
}

/** Switch-on items chosen before the mode was changed stay behind. */
export const toSavedRule = (rule: WorkingRule, unnamed: string): SavedRule => ({
  ...(rule.id && { rule_id: rule.id }),
  name: rule.name.trim() || unnamed,
  trigger_mode: rule.trigger_mode,
  is_enabled: rule.is_enabled,
  trigger_item_ids: rule.sources,
  target_item_ids: rule.targets,
  switch_on_item_ids: rule.trigger_mode === 'event' ? rule.switchOn : [],
})

/**
 * Returns a new array, so React sees the change. With ["a", "b"], toggling "a" gives ["b"], and
 * toggling it again gives ["b", "a"].
 */
export const toggled = (ids: readonly string[], id: string): string[] =>
  ids.includes(id) ? ids.filter((one) => one !== id) : [...ids, id]
