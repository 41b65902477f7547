/*
 * Opens the simulated KSeF once for a backend and keeps the promise, so that callers who ask at
 * the same moment share one archive and one set of sign-ins.
 */
import { join } from 'node:path'
import type { Backend } from '#backend/backend'
import { sampleAccounts } from '#backend/sample/sample'
import type { StandIn } from './standIn'

const systems = new WeakMap<Backend, Promise<StandIn>>()

async function open(backend: Backend): Promise<StandIn> {
  backend.log('warning', 'KSeF is a stand-in for the sample restaurant: its invoices stay on this server')
  const [{ createStandIn }, { sampleSupplies }] = await Promise.all([import('./standIn'), import('./suppliers')])
  const system = await createStandIn({ file: join(backend.settings.dataFolder, 'ksef-stand-in.json') })
  // Only an empty archive gets the suppliers' invoices; after a restart they come back from the
  // file and must not be stored twice.
  if (system.archive.kept.length === 0 && sampleAccounts(backend))
    for (const [place, xml] of sampleSupplies().entries()) system.archive.store(xml, 'suppliers', `supplier-${place}`)
  return system
}

/** The system as the sample restaurant knows it. It remembers what it took over a restart of the server. */
export function standInOf(backend: Backend): Promise<StandIn> {
  const system = systems.get(backend) ?? open(backend)
  systems.set(backend, system)
  return system
}
