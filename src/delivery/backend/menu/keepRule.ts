/*
 * Creates or replaces an availability rule together with the items that set it off and those that
 * it switches. The input is checked first, and then the rule and its items are written in one
 * transaction, so readers never see a rule with half of its items.
 */
import type { Backend } from '#backend/backend'
import { service } from '#backend/database/database'
import { refuse } from '#backend/functions/serverFunction'
import type { SavedRule } from '../../serverFunctions'
import type { MenuLink } from './menuOf'

const modes = ['all', 'any', 'event']

/** Stores a rule with its items and gives its id. Items of other menus are refused. */
export function keepRule(backend: Backend, link: MenuLink, rule: SavedRule): Promise<string> {
  const { rule_id, name, trigger_mode, is_enabled } = rule
  // The keys are stored as the role of each item. Items to switch on are kept only for the mode
  // event and dropped for the others.
  const roles = {
    trigger: rule.trigger_item_ids,
    trigger_on: trigger_mode === 'event' ? rule.switch_on_item_ids : [],
    target: rule.target_item_ids,
  }
  if (!modes.includes(trigger_mode)) refuse('Wybierz, kiedy gasić cele')
  if (!roles.trigger?.length || !roles.target?.length) refuse('Reguła potrzebuje źródła i celu')
  if (roles.target.some((id) => roles.trigger.includes(id))) refuse('Pozycja nie może być źródłem i celem')
  return backend.database.transaction(service, async (run) => {
    const values = [link.id, String(name).trim() || 'Reguła bez nazwy', trigger_mode, is_enabled !== false]
    // The link is part of the condition, so a rule of another menu is not found and counts as
    // deleted.
    const [kept] = rule_id
      ? await run<{ id: string }>(
          `update hubrise_availability_rules set name = $2, trigger_mode = $3, is_enabled = $4
           where hubrise_connection_id = $1 and id = $5 returning id`,
          [...values, rule_id],
        )
      : await run<{ id: string }>(
          `insert into hubrise_availability_rules (hubrise_connection_id, name, trigger_mode, is_enabled)
           values ($1, $2, $3, $4) returning id`,
          values,
        )
    if (!kept) return refuse('Tej reguły już nie ma, ktoś ją usunął')
    // The items are replaced, not merged with the earlier ones.
    await run('delete from hubrise_availability_rule_items where rule_id = $1', [kept.id])
    for (const [role, ids] of Object.entries(roles)) {
      // Repeated ids would break the comparison of counts below.
      const chosen = [...new Set(ids ?? [])]
      const added = await run(
        `insert into hubrise_availability_rule_items (rule_id, item_id, role)
         select $1, item.id, $3 from unnest($2::uuid[]) with ordinality chosen (id, place)
         join hubrise_catalog_items item on item.id = chosen.id and hubrise_connection_id = $4
         order by place returning id`,
        [kept.id, chosen, role, link.id],
      )
      // The join skips ids that are gone or belong to another link, so fewer rows than ids means
      // that one was not found.
      if (added.length !== chosen.length) refuse('Którejś z tych pozycji nie ma już w menu delivery')
    }
    return kept.id
  })
}
