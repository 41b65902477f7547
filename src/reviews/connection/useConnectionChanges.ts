/*
 * Holds the changes to a connection that go through the server function `google-reviews-oauth`:
 * disconnecting, linking a location and fetching a place's data. Each one afterwards marks the
 * list of connections as outdated, and that is how the screen learns of the result.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useRef } from 'react'
import { failureText } from '@/core/queries'
import { useChange } from '@/core/queries/useChange'
import { useLanguage } from '@/core/texts'
import { invokeReviewsFunction } from './invokeReviewsFunction'
import type { GoogleConnection } from './useGoogleReviewsCredentials'
import type { LocationChoice } from './useLocationChoice'

/**
 * React Query matches keys by their beginning, so this also covers longer keys that start with the
 * same word.
 */
const connections = ['google-reviews-credentials']

export function useDisconnectGoogleReviews() {
  const { t } = useLanguage()
  return useChange(
    (credentialsId: string) =>
      invokeReviewsFunction('google-reviews-oauth', { action: 'disconnect', credentials_id: credentialsId }),
    { renews: [connections], done: t('googleReviews.disconnected'), failed: failureText },
  )
}

/**
 * Sends the account together with the location. Names that Google did not give go as empty
 * strings, as opposed to being left out.
 */
export function useLinkLocation() {
  const { t } = useLanguage()
  return useChange(
    ({ connection, location }: { connection: string; location: LocationChoice }) =>
      invokeReviewsFunction('google-reviews-oauth', {
        action: 'link_location',
        credentials_id: connection,
        account_id: location.account.name,
        account_name: location.account.accountName ?? '',
        location_id: location.name,
        location_name: location.title ?? '',
      }),
    { renews: [connections], done: t('googleReviews.connections.linked'), failed: failureText },
  )
}

/** Asks once for what Google knows of each linked place, of which links to it are made. */
export function usePlaceData(known: readonly GoogleConnection[] | undefined): void {
  const queryClient = useQueryClient()
  // A ref, because it has to outlast renders without causing one. It is lost on unmounting, so
  // opening the screen again allows another attempt.
  const asked = useRef(new Set<string>())
  useEffect(() => {
    for (const { id, connection_status, google_location_id, google_place_id } of known ?? []) {
      // Only an active connection with a location but no place ID yet has something to ask for.
      if (connection_status !== 'active' || !google_location_id || google_place_id || asked.current.has(id)) continue
      // Noted before the answer comes. Success renews the list, which runs this effect again;
      // without the note, a connection still lacking its place ID would be asked about endlessly.
      asked.current.add(id)
      // The requests run side by side and nobody waits for them. A failure is only logged, and is
      // not tried again while the component stays mounted.
      invokeReviewsFunction('google-reviews-oauth', { action: 'refresh_metadata', credentials_id: id }).then(
        (said) => {
          console.info('[refresh_metadata]', id, said)
          return queryClient.invalidateQueries({ queryKey: connections })
        },
        (error: unknown) => console.warn('[refresh_metadata]', id, 'failed:', error),
      )
    }
  }, [known, queryClient])
}
