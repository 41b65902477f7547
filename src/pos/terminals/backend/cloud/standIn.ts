import { readFileSync, writeFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Backend } from '#backend/backend'
import { CloudService, type Memory } from '../../../../../platform/native/terminals'

const GUEST_MS = 3000

const services = new WeakMap<Backend, CloudService>()

/** One for each server; its terminals remember what they took over a restart. Their guests pay after a moment. */
export function standIn(backend: Backend): CloudService {
  const known = services.get(backend)
  if (known) return known
  backend.log('warning', 'GP tom is a stand-in: GPTOM_URL is not set')
  const file = join(backend.settings.dataFolder, 'practice-terminals.json')
  const memories: Record<string, Memory> = {}
  try {
    Object.assign(memories, JSON.parse(readFileSync(file, 'utf8')))
  } catch {
    // they are new
  }
  const service = new CloudService(memories, (device) => {
    device.guest = () => new Promise((resolve) => setTimeout(() => resolve(undefined), GUEST_MS))
    device.onChange = () => writeFileSync(file, JSON.stringify(memories))
  })
  services.set(backend, service)
  return service
}
