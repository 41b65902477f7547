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
  const { scheduledBranchIds, isWithinScheduleHours, loading: isLoadingSchedule } = useTodayScheduleBranches()
  const [selectedBranch, select] = useState(() => readStoredBranch() ?? '')
  const isSettled = useRef(false)

  useEffect(() => {
    if (isLoadingBranches || isLoadingSchedule || branches.length === 0) return
    const ids = branches.map(({ id }) => id)
    const stored = readStoredBranch()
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
    isSettled.current = true
    if (choice.stored && choice.stored !== stored) storeBranch(choice.stored)
    select(choice.selected)
  }, [branches, isLoadingBranches, scheduledBranchIds, isLoadingSchedule, selectedBranch])

  const setSelectedBranch = useCallback((branchId: string) => {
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
