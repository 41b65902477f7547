import { productSetting } from '../client/productSettings'

/** The build of this page together with the settings that it was served with. */
const release = productSetting('RELEASE')

let registration: ServiceWorkerRegistration | null = null
let isReplaced = false
const listeners = new Set<() => void>()

/** Whether the service worker of another release has taken over, for `useSyncExternalStore`. */
export const isReleaseReplaced = () => isReplaced

export function onReleaseReplaced(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

function isOfAnotherRelease(worker: ServiceWorker): Promise<boolean> {
  return new Promise((resolve) => {
    const { port1, port2 } = new MessageChannel()
    port1.addEventListener('message', ({ data }) => resolve(data !== release), { once: true })
    port1.start()
    worker.postMessage('release', [port2])
  })
}

async function compare(): Promise<void> {
  const worker = navigator.serviceWorker.controller
  if (isReplaced || !worker || !(await isOfAnotherRelease(worker))) return
  isReplaced = true
  for (const listener of listeners) listener()
}

/** Lets the service worker keep the application's files, once the page itself has all of its own. */
export async function startServiceWorker(): Promise<void> {
  // the development server has no worker, and browsers give none to a page that was not served safely
  if (!import.meta.env.PROD || !('serviceWorker' in navigator) || registration) return
  if (document.readyState !== 'complete')
    await new Promise((resolve) => window.addEventListener('load', resolve, { once: true }))
  try {
    registration = await navigator.serviceWorker.register('/service-worker.js')
    navigator.serviceWorker.addEventListener('controllerchange', () => void compare())
    await compare()
  } catch (error) {
    console.error('SW registration error', error)
  }
}

const isInstalled = (worker: ServiceWorker) =>
  new Promise<boolean>((resolve) => {
    const look = () => {
      if (worker.state === 'installing') return
      worker.removeEventListener('statechange', look)
      resolve(worker.state !== 'redundant')
    }
    worker.addEventListener('statechange', look)
    look()
  })

/** Asks the server for a newer release; true when one is there with all of its files. */
export async function findNewerRelease(): Promise<boolean> {
  // a page without a worker has just come from the server; nobody waits until the first one has all of its files
  if (!registration || !navigator.serviceWorker.controller) return false
  try {
    await registration.update()
  } catch {
    return false
  }
  const { installing, waiting, active } = registration
  const newest = installing ?? waiting ?? active
  // on a first visit the page's own release is being kept: nothing to wait for
  return newest !== null && (await isOfAnotherRelease(newest)) && (await isInstalled(newest))
}

/** Loads the page anew as soon as the newer release is in charge. */
export function reloadIntoNewerRelease(): void {
  const reload = () => window.location.reload()
  if (isReplaced || !registration) reload()
  else navigator.serviceWorker.addEventListener('controllerchange', reload, { once: true })
}
