import { createStore, useStore } from '@/core/store'

/** What the middle of the dialog asks; the pad for cash stands there otherwise. */
type Panel = 'lines' | 'parts' | 'discount' | 'buyer' | 'locator' | 'platform'

const panels = createStore<{ open: Panel | null }>({ open: null })

export const openPanel = (open: Panel | null): void => panels.set({ open })
export const togglePanel = (panel: Panel): void => panels.set(({ open }) => ({ open: open === panel ? null : panel }))
export const useOpenPanel = (): Panel | null => useStore(panels, ({ open }) => open)
