/*
 * Shows the review settings of one connection as tabs, each with a screen of its own. The list of
 * parts drives both the tab bar and the panels, so a new entry there adds both. A change of tab
 * first has to pass the check for leaving.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { TabPanel, Tabs, useLeaving } from '@/core/ui'
import { GoogleConnectionsPanel } from '../connection/GoogleConnectionsPanel'
import { ReviewCollectionFormsTab } from '../forms/ReviewCollectionFormsTab'
import { AutoReplySettings } from './AutoReplySettings'

/** The parts of the settings, in the order of their tabs. */
const parts = [
  { value: 'connections', label: 'googleReviews.settings.connections', screen: GoogleConnectionsPanel },
  { value: 'forms', label: 'googleReviews.settings.collecting', screen: ReviewCollectionFormsTab },
  { value: 'rules', label: 'googleReviews.settings.rules', screen: AutoReplySettings },
] as const

/**
 * Each screen is given the same credentialsId, so a screen added to the parts must accept that
 * prop.
 */
export default function ReviewSettingsView({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  // Starts at the first part, so reordering the list also changes which tab opens first.
  const [part, setPart] = useState<string>(parts[0].value)
  const mayLeave = useLeaving()
  // Tabs is controlled by part, so a refused leave simply keeps the current tab. The element asked
  // about is looked up at the moment of the change, and it is null when nothing on the page has
  // the class k-auto.
  const show = async (next: string) => {
    if (await mayLeave(document.querySelector('.k-auto'))) setPart(next)
  }
  return (
    <Tabs
      aria-label={t('googleReviews.settingsButton')}
      tabs={parts.map(({ value, label }) => ({ value, label: t(label) }))}
      value={part}
      onValueChange={show}
    >
      {parts.map(({ value, screen: Screen }) => (
        <TabPanel key={value} value={value}>
          <Screen credentialsId={credentialsId} />
        </TabPanel>
      ))}
    </Tabs>
  )
}
