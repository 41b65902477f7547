import { type ComponentProps, type ComponentType, createElement } from 'react'
import { reachesBackend } from '@/core/network'
import { isMissingFile, partOfScreen } from '@/core/ui'

const RELOAD_KEY = 'chunk_error_reload'
const PATIENCE_MS = 30_000

async function reloadOnce(error: unknown): Promise<void> {
  // a new release may have replaced it
  if (!isMissingFile(error)) return
  const last = sessionStorage.getItem(RELOAD_KEY)
  if (last !== null && !(Date.now() - Number(last) > PATIENCE_MS)) return
  // without the server a reload would only lose the page
  if (!(await reachesBackend())) return
  sessionStorage.setItem(RELOAD_KEY, String(Date.now()))
  window.location.reload()
}

let loadingNow = 0
const listeners = new Set<() => void>()

function count(change: 1 | -1): void {
  loadingNow += change
  for (const listener of listeners) listener()
}

/** Whether the code of a screen is on its way, for `useSyncExternalStore`. */
export const isLoadingScreen = () => loadingNow > 0

export function onScreenLoading(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/**
 * A screen or a part of one that is loaded when it is first shown, or before that by its `preload`. When the files of its
 * release are gone, the page reloads and finds the new ones; at most once in 30 seconds.
 */
// oxlint-disable-next-line typescript/no-explicit-any -- a screen or a part of one, whatever it takes
export function lazyWithReload<Screen extends ComponentType<any>>(load: () => Promise<{ default: Screen }>) {
  type Module = { default: Screen }
  let loading: Promise<Module> | null = null
  let loaded: Module | null = null

  async function begin() {
    // listeners draw, which nothing may do while something else is drawn
    await Promise.resolve()
    count(1)
    try {
      return (loaded = await load())
    } catch (error) {
      loading = null
      await reloadOnce(error)
      throw error
    } finally {
      count(-1)
    }
  }
  const preload = () => (loading ??= begin())
  // an answer without a wait: for a promise, even one that is fulfilled, the page would show its loader for 300 ms
  // oxlint-disable-next-line unicorn/no-thenable -- React reads it at once
  const atOnce = (module: Module) => ({ then: (take: (module: Module) => void) => take(module) }) as Promise<Module>
  // rooms name their screens when they are loaded; most are never shown
  let Part: ReturnType<typeof partOfScreen<Screen>> | undefined
  const Shown = (props: ComponentProps<Screen>) =>
    createElement((Part ??= partOfScreen(() => (loaded ? atOnce(loaded) : preload()))), props)
  return Object.assign(Shown, { preload })
}
