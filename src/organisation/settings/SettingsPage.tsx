/*
 * Lays out the settings as one page with a tab for each entry it is given; the caller decides
 * which tabs those are. The chosen tab comes from useChosenTab, and a change of tab first has to
 * pass useLeaving.
 */
import type { ComponentType } from 'react'
import { useOrganization } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { RecordPage, useLeaving } from '@/core/ui'
import { KsefTab } from '@/ksef'
import { AppsTab } from './apps/AppsTab'
import { GeneralTab } from './general/GeneralTab'
import { OrganizationTab } from './organization/OrganizationTab'
import { SecurityTab } from './security/SecurityTab'
import { isOwnTab, type SettingsTab } from './tabs'
import { useChosenTab } from './useChosenTab'
import { useTabNotes } from './useTabNotes'
import { WorkTimeTab } from './worktime/WorkTimeTab'

/**
 * The Record type demands a panel for every SettingsTab, so a new tab does not compile until it
 * has one here.
 */
const panels: Record<SettingsTab, ComponentType> = {
  general: GeneralTab,
  apps: AppsTab,
  security: SecurityTab,
  salaries: WorkTimeTab,
  ksef: KsefTab,
  organization: OrganizationTab,
}

export function SettingsPage({ tabs }: { tabs: SettingsTab[] }) {
  const { t } = useLanguage()
  const { currentOrganization } = useOrganization()
  const notes = useTabNotes(tabs)
  const [tab, choose] = useChosenTab()
  const mayLeave = useLeaving()
  // Own tabs are grouped under the account, the others under the organisation's name. The notes
  // are spread last, so a field of the same name in them would win.
  const parts = tabs.map((value) => ({
    value,
    label: t(`settings.${value}`),
    group: isOwnTab(value) ? t('settings.myAccount') : currentOrganization?.name,
    ...notes[value],
  }))
  // Choosing a tab waits for mayLeave; if the answer is no, choose is not called and the present
  // tab stays.
  return (
    <RecordPage
      title={t('settings.title')}
      parts={parts}
      value={tab}
      onValueChange={(next) => void mayLeave(document.body).then((may) => may && choose(next))}
    >
      {(open) => {
        // The capital letter is needed: JSX takes a lower-case name for an HTML element.
        const Panel = panels[open]
        return <Panel />
      }}
    </RecordPage>
  )
}
