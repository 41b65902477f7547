/**
 * Who hears first that the browser went back or forward. Browsers tell listeners in the order in which they came, so this one
 * is there before the router starts.
 */
export const beforeRouter: { hears: ((event: PopStateEvent) => void) | null } = { hears: null }

// the kit is also imported where there is no page
globalThis.window?.addEventListener('popstate', (event) => beforeRouter.hears?.(event))
