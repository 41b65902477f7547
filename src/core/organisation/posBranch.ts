/** Chosen for the POS area and the warehouse, for the life of the browser tab. */
const BRANCH_KEY = 'global_selected_branch'

export function readStoredBranch(): string | null {
  try {
    return sessionStorage.getItem(BRANCH_KEY)
  } catch {
    return null
  }
}

export function storeBranch(branchId: string): void {
  try {
    sessionStorage.setItem(BRANCH_KEY, branchId)
  } catch {
    // then each page begins with the first branch
  }
}

export const forgetStoredBranch = () => sessionStorage.removeItem(BRANCH_KEY)

const stationKey = (branchId: string) => `pos_last_terminal_${branchId}`

/** The station that this device was last in a branch. */
export function rememberedStation(branchId: string): string | null {
  try {
    return localStorage.getItem(stationKey(branchId))
  } catch {
    return null
  }
}

export function rememberStation(branchId: string, stationId: string): void {
  try {
    localStorage.setItem(stationKey(branchId), stationId)
  } catch {
    // then it is asked for again after the next start
  }
}

/** The station that was used last in a branch means nothing to somebody who cannot reach the branch. */
export function forgetStation(branchId: string): void {
  try {
    localStorage.removeItem(stationKey(branchId))
  } catch {
    // it will not be read either
  }
}

export interface Choice {
  /** empty while there is none */
  selected: string
  stored: string | null
  /** whether today's shift has had its say; that happens once each time the POS area is entered */
  isSettled: boolean
}

/** The choice that follows from the branches that the user may use and those of today's shifts. */
export function settleBranch(choice: Choice, branchIds: readonly string[], scheduledIds: readonly string[]): Choice {
  const known = (id: string | null) => (id && branchIds.includes(id) ? id : null)
  const ofShift = choice.isSettled ? undefined : scheduledIds.find(known)
  const selected = ofShift ?? known(choice.stored) ?? known(choice.selected) ?? branchIds[0] ?? ''
  // what has no part in the page itself, such as the copies for an outage, goes by the stored one
  return { selected, stored: selected, isSettled: true }
}
