/*
 * Passes the result of an event query through Loaded and gives the event to the caller's render
 * function, so a page can be written for an event that exists. An empty result shows a notice with
 * a link to EVENTS instead.
 */
import { ChefHat } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { ButtonLink, EmptyState, Loaded } from '@/core/ui'
import { EVENTS } from './paths'
import type { CateringEventDetails, useEvent } from './records/useEvents'

/** An event's page; without one, the way back. */
export function EventFound({
  from,
  children,
}: {
  from: ReturnType<typeof useEvent>
  children: (event: CateringEventDetails) => ReactNode
}) {
  const { t } = useLanguage()
  return (
    <Loaded from={from}>
      {(event) =>
        event ? (
          children(event)
        ) : (
          <EmptyState
            icon={ChefHat}
            title={t('events.notFound')}
            action={<ButtonLink to={EVENTS}>{t('events.back')}</ButtonLink>}
          />
        )
      }
    </Loaded>
  )
}
