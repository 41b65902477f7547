/*
 * Collects the places that can be linked to a connection and keeps the state of the dialog that
 * offers them. A call to choose runs find, which asks for the accounts and then for the places of
 * each, and stores either the list or the text of the failure. Both loading and linking hold the
 * id of a connection rather than a flag, so a list of connections can tell which one is meant.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import type { GoogleAccount, GoogleLocation } from '../serverFunctions'
import { invokeReviewsFunction } from './invokeReviewsFunction'

/** A place at Google with the account under which it was listed. */
export interface LocationChoice extends GoogleLocation {
  account: GoogleAccount
}

/** The places that a connection can be linked to. */
export function useLocationChoice() {
  const { t } = useLanguage()
  const [loading, setLoading] = useState<string | null>(null)
  const [linking, setLinking] = useState<string | null>(null)
  const [locations, setLocations] = useState<LocationChoice[]>([])
  const [failure, setFailure] = useState<{ connection: string; text: string } | null>(null)

  const find = async (connection: string): Promise<LocationChoice[]> => {
    const { accounts } = await invokeReviewsFunction('google-reviews-oauth', {
      action: 'list_accounts',
      credentials_id: connection,
    })
    if (accounts.length === 0) throw new Error(t('googleReviews.connections.noAccounts'))
    const found: LocationChoice[] = []
    for (const account of accounts) {
      // The accounts are asked one after another, and one that fails counts as empty. With two
      // accounts, the first failing and the second listing 3 places, the result is those 3, each
      // carrying the second account. Only when no account yields a place does find throw.
      const said = await invokeReviewsFunction('google-reviews-oauth', {
        action: 'list_locations',
        credentials_id: connection,
        account_id: account.name,
      }).catch(() => null)
      found.push(...(said?.locations ?? []).map((location) => ({ ...location, account })))
    }
    if (found.length === 0) throw new Error(t('googleReviews.connections.noLocations'))
    return found
  }

  /** With `isExpected` the dialog is open while the places are on their way. */
  const choose = async (connection: string, isExpected = false) => {
    setLoading(connection)
    setFailure(null)
    // Set before the request, this stays set if find throws, so the dialog remains open and can
    // show the failure. Without isExpected it opens only after the places have arrived.
    if (isExpected) setLinking(connection)
    try {
      setLocations(await find(connection))
      setLinking(connection)
    } catch (error) {
      setFailure({ connection, text: (error as Error).message })
    }
    setLoading(null)
  }
  const close = () => {
    setLinking(null)
    setLocations([])
  }
  return { loading, linking, locations, failure, choose, close }
}
