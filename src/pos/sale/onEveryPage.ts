import { hasWaiting } from '@/core/waitingSales/mark'

/**
 * What was sold without a network is sent from whatever page. The work comes with the sale screen: a part of its own would
 * make the till start more slowly, and others load it only when something waits.
 */
export default async function sendFromHere(): Promise<void> {
  const isTill = /^\/dashboard\/pos(\/(terminal|tables))?\/?$/.test(window.location.pathname)
  if (!isTill && !hasWaiting()) return
  // without a network its file may be missing: then the next page does it
  const till = await import('./POS').catch(() => undefined)
  till?.prepareForNoNetwork()
}
