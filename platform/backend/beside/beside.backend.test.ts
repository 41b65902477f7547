/*
 * Checks that two askers with twenty orders each cannot hold up a third.
 */
import { expect, it } from 'vitest'
import type openKey from '@/ksef/backend/beside/open-key'
import { beside } from './beside'

it('lets nobody wait for all that others ask', async () => {
  const order: string[] = []
  const ask = (whose: string) =>
    beside<typeof openKey>('open-key', whose, { certificate: '', key: '' }).then(() => void order.push(whose))
  const greedy = ['a', 'b'].flatMap((whose) => Array.from({ length: 20 }, () => ask(whose)))
  await Promise.all([...greedy, ask('guest')])
  // Turns rotate, so the guest begins fifth at the latest; plain arrival order would leave it last
  // of 41.
  expect(order.indexOf('guest')).toBeLessThan(8)
})
