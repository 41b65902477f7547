/*
 * Puts the rights of one module into two short texts: what somebody does there, and with whose
 * records and how far back. The hook returns a function that stops at a module without access,
 * lets doingOf choose text keys by module, and joins their translations into one line. The helpers
 * before the hook work with keys or finished words and need no language; translation happens
 * inside the returned function.
 */
import type { ModuleName } from '@/core/permissions'
import { type TextKey, useLanguage } from '@/core/texts'
import {
  dashboardSections,
  type Named,
  posScreens,
  reports,
  reviewRights,
  settingsTabs,
  stockRights,
} from '../record/rightLists'
import { shownAlerts } from '../record/reach'
import type { Rights } from '../record/rights'
import { getModuleScopeOptions, matchesScopeOption } from '../record/scopes'
import { shoppingListLevel } from './GeneralRights'

const operations = [
  ['can_view', 'permissions.viewing'],
  ['can_create', 'permissions.adding'],
  ['can_edit', 'permissions.editing'],
  ['can_delete', 'permissions.deleting'],
] as const satisfies Named[]

/**
 * Modules whose line is not made of the four operations alone. One that is missing here falls back
 * to those operations in doingOf.
 */
const lists: { [Module in ModuleName]?: readonly Named[] } = {
  google_reviews: reviewRights,
  inventory: [...operations, ...stockRights],
}

/**
 * The labels come in the order of the list, and a column that is null, false or missing drops out.
 */
const chosenOf = (of: readonly Named[], rights: Rights) =>
  of.filter(([column]) => rights[column]).map(([, label]) => label)

/** Keys of texts for what somebody does in a module. */
function doingOf(module: ModuleName, rights: Rights): TextKey[] {
  switch (module) {
    case 'dashboard':
      return [...chosenOf(dashboardSections, rights), ...shownAlerts(rights).map(([, label]) => label)]
    case 'reports': {
      // The filter can only shorten the list, so equal lengths mean that every report is open and
      // one phrase replaces the names.
      const open = chosenOf(reports, rights)
      return open.length === reports.length ? ['permissions.seesEverything'] : open
    }
    case 'settings': {
      // Open tabs are names in one array column, not a column each; with none, or null, the text
      // for the basic tabs stands in.
      const open = settingsTabs.filter(([tab]) => rights.settings_tabs?.includes(tab)).map(([, label]) => label)
      return open.length ? open : ['permissions.basicTabs']
    }
    case 'shopping_lists':
      return [shoppingListLevel(rights).label]
    case 'ai_assistant':
      return [rights.ai_assistant_scope === 'full_data' ? 'permissions.assistantData' : 'permissions.assistantDocs']
    case 'pos': {
      const open = chosenOf(posScreens, rights)
      return open.length ? open : ['permissions.noPosScreens']
    }
    default:
      return chosenOf(lists[module] ?? operations, rights)
  }
}

/** Without its capital, unless it is an abbreviation. */
export const inSentence = (words: string) =>
  /^\p{Lu}(?!\p{Lu})/u.test(words) ? words[0]!.toLowerCase() + words.slice(1) : words

/**
 * The first word keeps its capital and the others lose theirs: "Viewing", "Adding", "POS" become
 * "Viewing, adding, POS". An empty list gives an empty text.
 */
const joined = ([first = '', ...others]: string[]) => [first, ...others.map(inSentence)].join(', ')

/** One line on a module: what somebody does there, and with whose records. */
export function useRightsInWords() {
  const { t, count } = useLanguage()
  return (module: ModuleName, rights: Rights): { does: string; where: string } | null => {
    if (!rights.has_access) return null
    const doing = doingOf(module, rights)
    const scope = getModuleScopeOptions(module).find((option) => matchesScopeOption(option, rights))
    // Null means no limit and adds nothing, while 0 is a limit of its own: 30 gives the text for
    // the last days, 0 the one for no history. A plain truth test would mix the two up.
    const days = rights.date_range_limit ?? null
    const where = [
      scope && t(scope.label),
      days !== null && (days ? count(days, 'permissions.lastDays') : t('permissions.noHistory')),
    ].filter((word) => typeof word === 'string')
    return {
      does: joined((doing.length ? doing : (['permissions.viewing'] as const)).map((key) => t(key))),
      where: where.map(inSentence).join(', '),
    }
  }
}
