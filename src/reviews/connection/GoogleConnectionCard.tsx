/*
 * Renders one connection as a list item, with its facts, its faults and the buttons that fit its
 * state. It keeps no state of its own: the status and the linked location decide what appears, and
 * the parent passes in what is running and what each button does.
 */
import { worded } from '@/core/client/failure'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { ConnectionStatusBadge } from './ConnectionStatusBadge'
import type { GoogleConnection } from './useGoogleReviewsCredentials'

/**
 * In characters, applied after the fault has been put into words, so that a long message cannot
 * fill the card.
 */
const longestFault = 120

/** A branch's connection: what it is linked to, whether it works, and the next step when it does not. */
export function GoogleConnectionCard({
  connection,
  locationFault,
  isChoosing,
  sync,
  onChooseLocation,
  onDisconnect,
}: {
  connection: GoogleConnection
  /** Why its places could not be listed. */
  locationFault?: string
  isChoosing: boolean
  /**
   * `isPending` says that some sync is running and `isOwn` that it is this card's. The card's own
   * button then shows as busy, while the others are disabled.
   */
  sync: { isOwn: boolean; isPending: boolean; start: () => void }
  onChooseLocation: () => void
  onDisconnect: () => Promise<unknown>
}) {
  const { t } = useLanguage()
  const {
    branches,
    connection_status: status,
    google_location_id: location,
    google_place_id: place,
    google_place_name: name,
    last_sync_at: lastSync,
    last_sync_error: fault,
  } = connection
  // Facts that are missing drop out through the filter. A location such as "locations/123" is
  // shown as "123", and the place ID appears only when there is no location.
  const facts = [
    name && `Google: ${name}`,
    location ? `Location: ${location.split('/').at(-1)}` : place && `Place ID: ${place}`,
    lastSync && `${t('googleReviews.lastSync')}: ${formatMoment(lastSync)}`,
  ].filter(Boolean)
  // The last sync's fault needs a linked location, whereas the fault of listing places needs the
  // lack of one, so the two never appear together. Choosing a location and syncing exclude each
  // other in the same way, and both need an active status. With any other status only the button
  // to disconnect is left.
  return (
    <li className="k-connection">
      <div>
        <h3>
          {branches?.name ?? t('googleReviews.unknownBranch')}
          <ConnectionStatusBadge status={status} isLinked={Boolean(location)} />
        </h3>
        {facts.length > 0 && <p className="k-soft">{facts.join(' · ')}</p>}
        {fault && location && <p className="text-red">{worded(fault).slice(0, longestFault)}</p>}
        {!location && <p>{t('googleReviews.connections.notLinked')}</p>}
        {!location && locationFault && (
          <p className="text-red">
            {locationFault} {t('googleReviews.connections.otherAccount')}
          </p>
        )}
        {status === 'token_error' && <p>{t('googleReviews.connections.connectAgain')}</p>}
      </div>
      <div className="k-actions">
        {status === 'active' && !location && (
          <Button variant="primary" busy={isChoosing} onClick={onChooseLocation}>
            {t('googleReviews.connections.chooseLocation')}
          </Button>
        )}
        {status === 'active' && location && (
          <Button busy={sync.isOwn} disabled={sync.isPending && !sync.isOwn} onClick={sync.start}>
            {t('googleReviews.sync')}
          </Button>
        )}
        <Button variant="plain" onClick={onDisconnect}>
          {t('googleReviews.disconnect')}
        </Button>
      </div>
    </li>
  )
}
