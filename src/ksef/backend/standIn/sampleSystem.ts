import { join } from 'node:path'
import type { Backend } from '#backend/backend'
import type { StandIn } from './standIn'

const systems = new WeakMap<Backend, Promise<StandIn>>()

/** The system as the sample restaurant knows it. It remembers what it took over a restart of the server. */
export function standInOf(backend: Backend): Promise<StandIn> {
  let system = systems.get(backend)
  if (!system) {
    backend.log('warning', 'KSeF is a stand-in for the sample restaurant: its invoices stay on this server')
    system = import('./standIn').then(({ createStandIn }) =>
      createStandIn({ file: join(backend.settings.dataFolder, 'ksef-stand-in.json') }),
    )
    systems.set(backend, system)
  }
  return system
}
