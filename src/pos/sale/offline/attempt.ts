import { type Failure, isConnectionFailure } from '../checkout/failures'

/** A lost connection may hold a request for a quarter of an hour. The next attempt finds out whether it arrived. */
export const attemptLimit = (): AbortSignal => AbortSignal.timeout(60_000)

/** The backend was not reached, or knows nobody here: whatever else waits fares no better. */
export const isUnheard = (failure: Failure): boolean =>
  isConnectionFailure(failure, true) || [401, 408, 429].includes(failure.status ?? 0)

/** Whoever sells here next may have the right that is missing now. */
export const isRefusedForGood = (failure: Failure): boolean => !isUnheard(failure) && failure.status !== 403
