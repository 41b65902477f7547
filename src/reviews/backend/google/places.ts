/*
 * Asks Google which accounts a connection reaches, which locations an account holds, and how one
 * location is titled and linked on the map. The two lists are gathered page by page through
 * `allPages`, while a single place takes one request. Everything goes through `askGoogle`, so a
 * refusal by Google arrives as a `GoogleFailure`.
 */
import type { Backend } from '#backend/backend'
import type { GoogleAccount, GoogleLocation } from '../../serverFunctions'
import { askGoogle, type Connection } from './google'
import { allPages, type Page } from './pages'

export const accountsOf = (backend: Backend, connection: Connection): Promise<GoogleAccount[]> =>
  allPages(
    (pageToken) =>
      askGoogle<Page & { accounts?: GoogleAccount[] }>(backend, connection, {
        at: 'accounts',
        path: '/accounts',
        query: { pageToken },
      }),
    ({ accounts }) => accounts,
  )

/**
 * `account` is a whole name such as "accounts/1" and goes into the path unescaped, because its
 * slash belongs there.
 */
export const locationsOf = (backend: Backend, connection: Connection, account: string): Promise<GoogleLocation[]> =>
  allPages(
    (pageToken) =>
      askGoogle<Page & { locations?: GoogleLocation[] }>(backend, connection, {
        at: 'information',
        path: `/${account}/locations`,
        query: { readMask: 'name,title,storefrontAddress', pageSize: '100', pageToken },
      }),
    ({ locations }) => locations,
  )

/**
 * Holds what the `readMask` of `placeOf` asks for. A new field at this level has to be added to
 * the mask too.
 */
export interface Place {
  title?: string
  metadata?: { placeId?: string; mapsUri?: string; newReviewUri?: string }
}

export const placeOf = (backend: Backend, connection: Connection, location: string): Promise<Place> =>
  askGoogle<Place>(backend, connection, {
    at: 'information',
    path: `/${location}`,
    query: { readMask: 'title,metadata' },
  })
