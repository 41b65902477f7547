import type { configOf, MenuConfig } from './config'

/** What each part of the configuration gets. */
export interface TabProps {
  branchId: string
  /** as it is stored; null before the menu is set up */
  row: MenuConfig | null
  config: ReturnType<typeof configOf>
  newest: () => Promise<ReturnType<typeof configOf>>
  /** Writes these columns and no others. */
  save: (changes: Partial<MenuConfig>) => Promise<void>
}

/** Of a configuration only what one part of it edits. */
export const pick = <Values extends object, Name extends keyof Values>(values: Values, names: readonly Name[]) =>
  Object.fromEntries(names.map((name) => [name, values[name]])) as Pick<Values, Name>
