/*
 * Lets the user connect a branch to Google and manage the connections there are. A new connection
 * goes from picking a free branch, through consent in Google's window, to a linked location,
 * either linked automatically or chosen in the dialog, and ends with a full sync. The hooks hold
 * the requests and the choice of location; the panel keeps only the picked branch and passes
 * results from one step to the next.
 */
import { useState } from 'react'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { Button, Field, Loaded, notify, Section, Select } from '@/core/ui'
import './connection.css'
import { GoogleConnectionCard } from './GoogleConnectionCard'
import { LocationChoiceDialog } from './LocationChoiceDialog'
import { useDisconnectGoogleReviews, useLinkLocation, usePlaceData } from './useConnectionChanges'
import { useConsent } from './useConsent'
import { useGoogleReviewsCredentials } from './useGoogleReviewsCredentials'
import { useGoogleReviewsSync } from './useGoogleReviewsSync'
import { type LocationChoice, useLocationChoice } from './useLocationChoice'

/** The branches' connections to Google, and the way to a new one. */
export function GoogleConnectionsPanel() {
  const { t } = useLanguage()
  const found = useGoogleReviewsCredentials()
  const { accessibleBranches } = useUserBranches({ moduleName: 'google_reviews' })
  // Sorted by Polish rules, so that letters such as "Ł" stand where a Polish reader looks for
  // them.
  const branches = accessibleBranches.toSorted((one, other) => one.name.localeCompare(other.name, 'pl'))
  const [branchId, setBranchId] = useState<string | null>(null)
  const choice = useLocationChoice()
  const sync = useGoogleReviewsSync()
  const disconnect = useDisconnectGoogleReviews()
  const link = useLinkLocation()
  usePlaceData(found.data)
  // Runs when the consent window reports back. The connection exists by then, so the list is read
  // again in either case.
  const consent = useConsent(({ credentials_id: id, needs_location_selection: mustChoose, auto_linked }) => {
    void found.refetch()
    // The picked branch is kept here on purpose: the dialog takes the branch's name from it until
    // the list read again contains the new connection.
    if (mustChoose && id) return void choice.choose(id, true)
    setBranchId(null)
    notify.success(t('googleReviews.connections.consentGiven'))
    // Only a connection that got its location automatically can be synced at once; one chosen by
    // hand is synced after linking, in `linkTo`.
    if (auto_linked && id) sync.mutate({ credentialsId: id, fullSync: true })
  })

  // Empty while the list is loading, which would make every branch look free. The form below
  // therefore waits for `found.data`.
  const connected = new Set(found.data?.map(({ branch_id }) => branch_id))
  const free = branches.filter(({ id }) => !connected.has(id))
  // Worked out on each render, so a branch that has been connected in the meantime stops being
  // chosen even though the state still holds its id.
  const chosen = free.some(({ id }) => id === branchId) ? branchId : null
  // Undefined while no location is being chosen, and also until the list contains a connection
  // that was just made.
  const linking = found.data?.find(({ id }) => id === choice.linking)
  const linkTo = async (location: LocationChoice) => {
    // Set for certain, because the dialog that calls this is rendered only while `choice.linking`
    // is.
    const connection = choice.linking!
    try {
      await link.mutateAsync({ connection, location })
    } catch {
      // After a failure the dialog stays open with its places, so the user can try again or pick
      // another, and no sync starts.
      return
    }
    setBranchId(null)
    choice.close()
    // A newly linked location has its reviews read in full.
    sync.mutate({ credentialsId: connection, fullSync: true })
  }
  // The form for a new connection gives way to the dialog while a location is being chosen. A
  // failure to list places is passed both to the card it belongs to and to the dialog. All cards
  // share one sync, and its variables tell which card started it.
  return (
    <Section title={t('googleReviews.connections.title')} note={t('googleReviews.connections.note')}>
      {found.data && free.length > 0 && !choice.linking && (
        <div className="k-connect">
          <Field label={t('googleReviews.connections.addNew')} help={t('googleReviews.connections.consentHint')}>
            <Select<string | null>
              placeholder={t('googleReviews.connections.chooseBranch')}
              options={free.map(({ id, name }) => ({ value: id, label: name }))}
              value={chosen}
              onValueChange={setBranchId}
            />
          </Field>
          <Button variant="primary" disabled={!chosen} busy={consent.isWaiting} onClick={() => consent.start(chosen!)}>
            {t(consent.isWaiting ? 'googleReviews.connections.waiting' : 'googleReviews.connections.signIn')}
          </Button>
        </div>
      )}
      <Loaded from={found}>
        {(connections) =>
          connections.length === 0 ? (
            <p className="pt-4">
              <b className="block">{t('googleReviews.connections.none')}</b>
              {t('googleReviews.connections.noneHint')}
            </p>
          ) : (
            <>
              {free.length === 0 && <p className="k-soft pb-3">{t('googleReviews.connections.allConnected')}</p>}
              <ul className="k-connections">
                {connections.map((connection) => (
                  <GoogleConnectionCard
                    key={connection.id}
                    connection={connection}
                    locationFault={choice.failure?.connection === connection.id ? choice.failure.text : undefined}
                    isChoosing={choice.loading === connection.id}
                    sync={{
                      isPending: sync.isPending,
                      isOwn: sync.isPending && sync.variables.credentialsId === connection.id,
                      // Without `fullSync`, unlike the syncs that follow a new link.
                      start: () => sync.mutate({ credentialsId: connection.id }),
                    }}
                    onChooseLocation={() => choice.choose(connection.id)}
                    onDisconnect={() => disconnect.mutateAsync(connection.id).catch(() => {})}
                  />
                ))}
              </ul>
            </>
          )
        }
      </Loaded>
      {choice.linking && (
        <LocationChoiceDialog
          branchName={
            linking?.branches?.name ??
            branches.find(({ id }) => id === branchId)?.name ??
            t('googleReviews.connections.chosenBranch')
          }
          locations={choice.locations}
          isLoading={choice.loading !== null}
          fault={choice.failure?.text}
          onLink={linkTo}
          onClose={choice.close}
        />
      )}
    </Section>
  )
}
