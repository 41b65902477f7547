import type { ShellPlugins } from './plugins'
import { isNativeShell, reachesDevices } from './shell'

type Name = keyof ShellPlugins

/** What does the work of a plugin in a browser. */
const standIns: { [name in Name]?: () => Promise<{ default: ShellPlugins[name] }> } = {
  App: () => import('../../../platform/native/App'),
  Browser: () => import('../../../platform/native/Browser'),
  Camera: () => import('../../../platform/native/Camera'),
  Device: () => import('../../../platform/native/Device'),
}

/** The plugin itself, or null in a browser and on a device that lacks it. */
export const findPlugin = <Wanted extends Name>(name: Wanted): ShellPlugins[Wanted] | null =>
  window.kelmoraShell?.plugins[name] ?? null

async function loadPlugin(name: Name): Promise<object> {
  const standIn = isNativeShell() ? undefined : standIns[name]
  const plugin = standIn ? (await standIn()).default : findPlugin(name)
  if (plugin) return plugin
  throw new Error(
    reachesDevices() ? `To urządzenie nie ma wtyczki ${name}.` : `${name} działa tylko w aplikacji na urządzeniu.`,
  )
}

/**
 * A plugin by its name, wherever the page runs. In a browser a stand-in is loaded with the first call; where nothing can do the
 * work, every call fails and says so.
 */
export function plugin<Wanted extends Name>(name: Wanted): ShellPlugins[Wanted] {
  const call =
    (operation: string) =>
    async (...given: unknown[]) => {
      const operations = (await loadPlugin(name)) as Record<string, (...given: unknown[]) => unknown>
      return operations[operation]!(...given)
    }
  return new Proxy({} as ShellPlugins[Wanted], {
    // a thing with "then" would be taken for a promise
    get: (_, operation) => (typeof operation === 'string' && operation !== 'then' ? call(operation) : undefined),
  })
}
