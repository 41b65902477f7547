import type { ComponentType } from 'react'
import { lazyWithReload } from '@/core/routes'
import type { TextKey } from '@/core/texts'
import { ReviewList } from '../reviews/ReviewList'

/** What guests have said, in the order of the tabs. */
export interface ReviewTab {
  value: string
  label: TextKey
  /** What is counted there is bad news; else it waits for somebody. */
  isWrong?: true
  /** Its filters and what was typed there outlast a look at another tab; of one that is read late, once it was open. */
  keep?: true | 'once open'
  screen: ComponentType<{ credentialsId: string }>
}

export const reviewTabs: readonly ReviewTab[] = [
  { value: 'google', label: 'googleReviews.googleTab', keep: true, screen: ReviewList },
  {
    value: 'private',
    label: 'googleReviews.privateTab',
    isWrong: true,
    screen: lazyWithReload(() => import('../feedback/PrivateFeedbackList')),
  },
  {
    value: 'queue',
    label: 'googleReviews.queueTab',
    keep: 'once open',
    screen: lazyWithReload(() => import('../queue/ReplyQueueList')),
  },
]
