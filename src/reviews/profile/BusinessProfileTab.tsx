/*
 * Shows the listing of the branch in use as tabs, one screen for each part. The connections are
 * read first and decide between a skeleton, a notice and the tabs. Which tab is open, and which
 * have been, is state kept here; a screen gets only the credentials id. That id is also its key,
 * so another branch mounts new screens and no unsaved edit moves over to it.
 */
import { useState } from 'react'
import { inBold, useLanguage } from '@/core/texts'
import { EmptyState, SkeletonLines, TabPanel, Tabs } from '@/core/ui'
import { useGoogleReviewsCredentials } from '../connection/useGoogleReviewsCredentials'
import { BusinessAttributesTab } from './attributes/BusinessAttributesTab'
import { BusinessHoursTab } from './hours/BusinessHoursTab'
import { BusinessInfoTab } from './information/BusinessInfoTab'
import { ActionLinksTab } from './links/ActionLinksTab'
import { BusinessMediaTab } from './media/BusinessMediaTab'
import { FoodMenuTab } from './menu/FoodMenuTab'
import { MenuLinkTab } from './menu/MenuLinkTab'
import { NotConnected } from './NotConnected'
import { BusinessPostsTab } from './posts/BusinessPostsTab'
import './profile.css'

/** The parts of a listing, in the order of their tabs. */
const parts = [
  { value: 'info', screen: BusinessInfoTab },
  { value: 'hours', screen: BusinessHoursTab },
  { value: 'posts', screen: BusinessPostsTab },
  { value: 'menuLink', screen: MenuLinkTab },
  { value: 'foodMenu', screen: FoodMenuTab },
  { value: 'attributes', screen: BusinessAttributesTab },
  { value: 'media', screen: BusinessMediaTab },
  { value: 'links', screen: ActionLinksTab },
] as const

/** What the branch in use says of itself at Google. */
export default function BusinessProfileTab({ credentialsId }: { credentialsId: string }) {
  const { t } = useLanguage()
  const { data: connections, error } = useGoogleReviewsCredentials()
  const [part, setPart] = useState<string>(parts[0].value)
  // what was changed there waits while somebody looks elsewhere
  const [opened, setOpened] = useState([part])
  // The wait ends on an error too; without data the next check then shows the notice.
  if (!connections && !error) return <SkeletonLines />
  // Catches three cases at once: no data, an id that is not among the connections, and a
  // connection not linked to a place yet.
  if (!connections?.find(({ id }) => id === credentialsId)?.google_location_id)
    return (
      <NotConnected>
        <EmptyState title={t('googleProfile.noConnections')}>{inBold(t('googleProfile.noConnectionsHint'))}</EmptyState>
      </NotConnected>
    )
  return (
    <Tabs
      aria-label={t('googleReviews.profileButton')}
      tabs={parts.map(({ value }) => ({ value, label: t(`googleProfile.${value}`) }))}
      value={part}
      onValueChange={(next) => {
        setPart(next)
        // Tabs are only ever added. One visited twice is listed twice, which makes no difference
        // to `includes`.
        setOpened([...opened, next])
      }}
    >
      {parts.map(({ value, screen: Screen }) => (
        <TabPanel key={value} value={value} keep={opened.includes(value)} className="pt-4">
          <Screen key={credentialsId} credentialsId={credentialsId} />
        </TabPanel>
      ))}
    </Tabs>
  )
}
