/*
 * Shows the tabs of guests' reviews, private messages and waiting replies, and remembers which was
 * chosen while another view is open. The tabs come from reviewTabs, the counts from two hooks, and
 * the parent decides through isOpen whether a tab counts as selected.
 */
import { type ReactNode, Suspense, useState } from 'react'
import { type TextKey, useLanguage } from '@/core/texts'
import { SkeletonLines, type Tab, TabPanel, Tabs } from '@/core/ui'
import { useNewFeedback } from '../feedback/usePrivateFeedback'
import { useWaitingReplies } from '../queue/useWaitingReplies'
import { type ReviewTab, reviewTabs } from './tabs'

/**
 * The count is marked as either wrong or waiting, never both; private messages are the wrong kind.
 */
const asTab = ({ value, label, isWrong }: ReviewTab, count: number | undefined, t: (key: TextKey) => string): Tab => ({
  value,
  label: t(label),
  count,
  [isWrong ? 'wrong' : 'waiting']: true,
})

/** What guests have said. It stays in place behind another view, with what was looked for. */
export function ReviewTabs({
  credentialsId,
  isOpen,
  onOpen,
  beside,
}: {
  credentialsId: string
  isOpen: boolean
  onOpen: () => void
  /** On the line of the tabs. */
  beside: ReactNode
}) {
  const { t } = useLanguage()
  const [tab, setTab] = useState(reviewTabs[0]!.value)
  // Needed for tabs kept 'once open': the queue is kept only after its first choice. Repeated
  // entries do no harm, as the list is only searched.
  const [opened, setOpened] = useState<readonly string[]>([tab])
  // Keys must match the values in reviewTabs; 'google' has none and so shows no count.
  const counts: Record<string, number | undefined> = { private: useNewFeedback(), queue: useWaitingReplies() }
  return (
    <div className="k-reviews">
      <Tabs
        aria-label={t('googleReviews.title')}
        tabs={reviewTabs.map((one) => asTab(one, counts[one.value], t))}
        value={isOpen ? tab : ''}
        onValueChange={(chosen) => {
          // Stored before onOpen, which may first ask about unsaved work; until isOpen turns true,
          // the selected value stays empty.
          setTab(chosen)
          setOpened([...opened, chosen])
          if (!isOpen) onOpen()
        }}
      >
        <div className="k-reviews__beside">{beside}</div>
        {reviewTabs.map(({ value, keep, screen: Screen }) => (
          <TabPanel key={value} value={value} keep={keep === true || (keep && opened.includes(value))}>
            <Suspense fallback={<SkeletonLines />}>
              <Screen credentialsId={credentialsId} />
            </Suspense>
          </TabPanel>
        ))}
      </Tabs>
    </div>
  )
}
