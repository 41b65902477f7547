/** What the parts of the client share: one address, one key, one way for every request. */
export interface Connection {
  /** the backend's address, without a slash at its end */
  url: string
  /** the publishable key, sent as "apikey" */
  key: string
  /** every request passes here */
  fetch: typeof fetch
  /** the access token of the signed-in user, renewed when it is about to lapse; null for nobody */
  accessToken: () => Promise<string | null>
  /** the organisation in which this page works, once it is known */
  organization?: () => string | null
  /** called when the backend answers again after a request that did not reach it */
  whenReached?: Set<() => void>
}

export interface BackendError {
  message: string
  code: string
  details: string | null
  hint: string | null
  /** HTTP status; 0 when the backend was not reached */
  status: number
}

export type Answer<Data> = { data: Data; error: null } | { data: null; error: BackendError }
