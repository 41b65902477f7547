/*
 * Names the selected branch and lets the user switch to another from a submenu. The name and the
 * entries read the same context, so a choice made here changes the submenu's label as well.
 */
import { Building2, CalendarCheck, Check } from 'lucide-react'
import { usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { DropdownMenuItem, DropdownMenuSub, DropdownMenuSubContent, DropdownMenuSubTrigger } from '@/core/ui'

export function useBranchName(): string {
  const { t } = useLanguage()
  const { branches, selectedBranch } = usePosContext()
  // With nothing selected, or an id that isn't among the branches, the name is the prompt to
  // choose one.
  return branches.find(({ id }) => id === selectedBranch)?.name ?? t('pos.selectBranch')
}

/** The branches where one may sell; those where one works today are marked. */
function BranchEntries() {
  const { t } = useLanguage()
  const { branches, selectedBranch, setSelectedBranch, scheduledBranchIds } = usePosContext()
  // The icon's place holds the tick of the current branch, so the calendar mark goes to the far
  // end; one branch can carry both.
  return branches.map(({ id, name }) => (
    <DropdownMenuItem key={id} icon={id === selectedBranch ? Check : undefined} onClick={() => setSelectedBranch(id)}>
      {name}
      {scheduledBranchIds.includes(id) && <CalendarCheck aria-label={t('till.scheduledToday')} className="ml-auto" />}
    </DropdownMenuItem>
  ))
}

/** Where one sells. */
export function BranchSubmenu() {
  const name = useBranchName()
  return (
    <DropdownMenuSub>
      <DropdownMenuSubTrigger icon={Building2}>{name}</DropdownMenuSubTrigger>
      <DropdownMenuSubContent>
        <BranchEntries />
      </DropdownMenuSubContent>
    </DropdownMenuSub>
  )
}
