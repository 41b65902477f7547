import { findPlugin } from './plugin'

/** Calls whenever somebody comes back to the application, on a till also from standby; the answer ends it. */
export function onReturn(call: () => void): () => void {
  const onVisible = () => {
    if (document.visibilityState === 'visible') call()
  }
  document.addEventListener('visibilitychange', onVisible)
  const listening = findPlugin('App')
    ?.addListener('appStateChange', ({ isActive }) => isActive && call())
    .catch(() => undefined)
  return () => {
    document.removeEventListener('visibilitychange', onVisible)
    void listening?.then((subscription) => subscription?.remove())
  }
}
