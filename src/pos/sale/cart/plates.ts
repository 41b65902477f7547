import { createStore, useStore } from '@/core/store'

/** Lines that are being chosen for one plate; null while nobody chooses. */
export const plates = createStore<{ chosen: readonly number[] | null }>({ chosen: null })
export const usePlateChoice = (): readonly number[] | null => useStore(plates, (state) => state.chosen)

export const togglePlateLine = (lineId: number): void =>
  plates.set(({ chosen }) => ({
    chosen: chosen?.includes(lineId) ? chosen.filter((id) => id !== lineId) : [...(chosen ?? []), lineId],
  }))
