import { SettingsPage } from './SettingsPage'
import { isOwnTab, SETTINGS_TABS } from './tabs'

const ownTabs = SETTINGS_TABS.filter(isOwnTab)

/** Language, password and the cashier's PIN are everybody's, also without the right to the settings. */
export default function OwnAccount() {
  return <SettingsPage tabs={ownTabs} />
}
