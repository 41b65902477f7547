/*
 * Holds which lines are picked for a common plate, apart from the sale itself. Beginning and
 * ending both empty the selection.
 */
import { createStore, useStore } from '@/core/store'

interface PlateChoice {
  /** lines are being chosen for one plate */
  plateSelectMode: boolean
  /** by their lineId */
  plateSelection: readonly number[]
}

export const plates = createStore<PlateChoice>({ plateSelectMode: false, plateSelection: [] })
export const usePlates = <Found>(select: (state: PlateChoice) => Found): Found => useStore(plates, select)

export const beginPlate = (): void => plates.set({ plateSelectMode: true, plateSelection: [] })
export const endPlate = (): void => plates.set({ plateSelectMode: false, plateSelection: [] })

/**
 * The mode stays as it is: from [3, 5], toggling 3 gives [5] and toggling 7 gives [3, 5, 7].
 */
export const togglePlateLine = (lineId: number): void =>
  plates.set(({ plateSelection }) => ({
    plateSelection: plateSelection.includes(lineId)
      ? plateSelection.filter((id) => id !== lineId)
      : [...plateSelection, lineId],
  }))
