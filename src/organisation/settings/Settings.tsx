/*
 * Shows the settings page with the tabs that mayOpenTab grants, judged by the administrator's role
 * and the tabs listed in the permissions.
 */
import { useOrganization } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { SettingsPage } from './SettingsPage'
import { mayOpenTab, SETTINGS_TABS } from './tabs'

export default function Settings() {
  const { isAdministrator } = useOrganization()
  const listed = usePermissions().getSettingsTabs()
  return <SettingsPage tabs={SETTINGS_TABS.filter((tab) => mayOpenTab(tab, isAdministrator, listed))} />
}
