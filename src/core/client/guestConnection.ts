import type { Connection } from './connection'
import { hearingOnlyBackend } from './heard'
import { BACKEND_URL } from './productSettings'

/** A guest's way to the backend: nobody signs in, so nothing is kept or renewed. */
export const guestConnection = (send: typeof fetch = (...asked) => fetch(...asked)): Connection => ({
  url: BACKEND_URL.replace(/\/+$/, ''),
  key: 'guest',
  fetch: hearingOnlyBackend(send),
  accessToken: () => Promise.resolve(null),
})
