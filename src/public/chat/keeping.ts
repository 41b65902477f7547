/** What the browser keeps for this tab; one that refuses keeps nothing, and the talk goes on without it. */
export function read(key: string, storage: 'sessionStorage' | 'localStorage' = 'sessionStorage'): string | null {
  try {
    return window[storage].getItem(key)
  } catch {
    return null
  }
}

export function keep(key: string, value: string, storage: 'sessionStorage' | 'localStorage' = 'sessionStorage'): void {
  try {
    window[storage].setItem(key, value)
  } catch {
    // full or forbidden
  }
}

/** Under which the open chat is found on the next page. */
export const TALK_KEY = 'kx_sales_talk'
