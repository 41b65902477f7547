import { createStore, useStore } from '@/core/store'

const open = createStore<{ lineId: number | null }>({ lineId: null })

/** Of all lines of the bill one is open at most; the others only say what they hold. */
export const useIsOpenLine = (lineId: number): boolean => useStore(open, (state) => state.lineId === lineId)

export const toggleLine = (lineId: number): void =>
  open.set((state) => ({ lineId: state.lineId === lineId ? null : lineId }))

export const closeLine = (): void => open.set({ lineId: null })
