/*
 * Wraps Loaded for data from Google and puts the message of a failed first read in its place, with
 * a button to try again.
 */
import type { ReactNode } from 'react'
import { isUnreached } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Button, ErrorState, Loaded, type QueryLike } from '@/core/ui'

/** What Google keeps, or its own words on why it does not say. */
export function FromGoogle<Data>({
  from,
  skeleton,
  children,
}: {
  from: QueryLike<Data>
  skeleton?: ReactNode
  children: (data: Data) => ReactNode
}) {
  const { t } = useLanguage()
  // Data already read stays on screen when a later read fails. Errors that isUnreached accepts are
  // left to Loaded.
  const said = from.data === undefined && from.error instanceof Error && !isUnreached(from.error) && from.error.message
  if (!said)
    return (
      <Loaded from={from} skeleton={skeleton}>
        {children}
      </Loaded>
    )
  return (
    <ErrorState
      title={t('googleProfile.notRead')}
      action={<Button onClick={() => from.refetch?.()}>{t('googleProfile.tryAgain')}</Button>}
    >
      {said}
    </ErrorState>
  )
}
