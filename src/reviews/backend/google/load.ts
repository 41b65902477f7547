import type { Backend } from '#backend/backend'
import { standInOf } from '../standIn/sampleWorld'

/** The network, or the stand-in that plays Google for the sample restaurant. */
export type Load = (address: string, init: RequestInit) => Promise<Response>

const patienceMs = 15_000

export const loadOf = (backend: Backend, isSample: boolean): Load =>
  isSample
    ? async (address, init) => (await standInOf(backend)).fetch(new Request(address, init))
    : (address, init) => fetch(address, { ...init, signal: AbortSignal.timeout(patienceMs) })
