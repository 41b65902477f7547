/*
 * Holds the one branch that the POS pages share and hands it to them through a context. The user's
 * branches and today's shifts come from two hooks; once both are there, the effect drops ids that
 * the user cannot reach and lets settleBranch pick. The pick goes to the tab's storage and to the
 * state, and a choice by hand takes the same two ways. A ref remembers whether the shifts have had
 * their say.
 */
import { createContext, type ReactNode, use, useCallback, useEffect, useMemo, useRef, useState } from 'react'
import type { Branch } from './branches'
import { forgetStation, forgetStoredBranch, readStoredBranch, settleBranch, storeBranch } from './posBranch'
import { useTodayScheduleBranches } from './todaysShifts'
import { useUserBranches } from './useUserBranches'

interface PosContextValue {
  /** the branch of the POS area; empty while none is chosen */
  selectedBranch: string
  setSelectedBranch: (branchId: string) => void
  /** active ones that the user may use on the POS */
  branches: Branch[]
  isLoadingBranches: boolean
  scheduledBranchIds: string[]
  /**
   * Reads the clock at each call; the passing of time alone renders nothing anew.
   */
  isWithinScheduleHours: (branchId: string) => boolean
  isLoadingSchedule: boolean
}

const PosContext = createContext<PosContextValue | null>(null)

export function usePosContext(): PosContextValue {
  const value = use(PosContext)
  if (!value) throw new Error('usePosContext must be used within a PosProvider')
  return value
}

/** Keeps one branch for all pages of the POS; the branch of today's shift comes first. */
export function PosProvider({ children }: { children: ReactNode }) {
  const { accessibleBranches: branches, loading: isLoadingBranches } = useUserBranches({
    moduleName: 'pos',
    includeInactive: false,
  })
  const {
    scheduledBranchIds,
    isWithinScheduleHours,
    loading: isLoadingSchedule,
    isReadingAgain,
  } = useTodayScheduleBranches()
  const canChoose = !isLoadingBranches && !isLoadingSchedule && branches.length > 0
  const [selectedBranch, select] = useState(() => {
    const stored = readStoredBranch()
    // Until the lists are there the stored id stands unchecked; the effect tests it later.
    if (!canChoose) return stored ?? ''
    const ids = branches.map(({ id }) => id)
    return settleBranch({ selected: '', stored, isSettled: false }, ids, scheduledBranchIds).selected
  })
  const isSettled = useRef(false)

  useEffect(() => {
    if (!canChoose) return
    const ids = branches.map(({ id }) => id)
    const stored = readStoredBranch()
    // With 'x' both stored and selected and only 'a' and 'b' allowed, the set visits 'x' once, and
    // settleBranch then falls back to 'a'.
    for (const id of new Set([stored, selectedBranch])) {
      if (!id || ids.includes(id)) continue
      console.log('[PosContext] Cleaning stale branch from previous org context:', id)
      forgetStation(id)
      if (id === stored) forgetStoredBranch()
    }
    const choice = settleBranch(
      { selected: selectedBranch, stored, isSettled: isSettled.current },
      ids,
      scheduledBranchIds,
    )
    // shifts that were read earlier today do not have the last word
    isSettled.current ||= !isReadingAgain
    if (choice.stored && choice.stored !== stored) storeBranch(choice.stored)
    select(choice.selected)
  }, [canChoose, branches, scheduledBranchIds, isReadingAgain, selectedBranch])

  const setSelectedBranch = useCallback((branchId: string) => {
    // Storage has to be written before the state: the effect runs again on the new selection, and
    // settleBranch prefers the stored id, so an old one there would undo the choice. The ref keeps
    // shifts that arrive later from overruling it.
    isSettled.current = true
    storeBranch(branchId)
    select(branchId)
  }, [])

  const value = useMemo(
    () => ({
      selectedBranch,
      setSelectedBranch,
      branches,
      isLoadingBranches,
      scheduledBranchIds,
      isWithinScheduleHours,
      isLoadingSchedule,
    }),
    [
      selectedBranch,
      setSelectedBranch,
      branches,
      isLoadingBranches,
      scheduledBranchIds,
      isWithinScheduleHours,
      isLoadingSchedule,
    ],
  )
  return <PosContext value={value}>{children}</PosContext>
}
