/** What somebody may set here, in the order in which it stands. */
export const SETTINGS_TABS = ['general', 'apps', 'security', 'salaries', 'ksef', 'organization'] as const
export type SettingsTab = (typeof SETTINGS_TABS)[number]

const ownTabs = new Set<string>(['general', 'apps', 'security'])

/** Whether the tab is about the user's own account, which everybody has. */
export const isOwnTab = (tab: string) => ownTabs.has(tab)

/** The organisation's tabs open to administrators, and to those whose record lists them; its own data to the first alone. */
export const mayOpenTab = (tab: string, isAdministrator: boolean, listed: readonly string[]) =>
  isOwnTab(tab) || isAdministrator || (tab !== 'organization' && listed.includes(tab))
