import { Building2, CalendarCheck, Check, ChevronDown } from 'lucide-react'
import { usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Button,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuSub,
  DropdownMenuSubContent,
  DropdownMenuSubTrigger,
  DropdownMenuTrigger,
} from '@/core/ui'

function useBranchName(): string {
  const { t } = useLanguage()
  const { branches, selectedBranch } = usePosContext()
  return branches.find(({ id }) => id === selectedBranch)?.name ?? t('pos.selectBranch')
}

/** The branches where one may sell; those where one works today are marked. */
function BranchEntries() {
  const { branches, selectedBranch, setSelectedBranch, scheduledBranchIds } = usePosContext()
  return branches.map(({ id, name }) => (
    <DropdownMenuItem key={id} icon={id === selectedBranch ? Check : undefined} onClick={() => setSelectedBranch(id)}>
      {name}
      {scheduledBranchIds.includes(id) && <CalendarCheck aria-label="dziś w grafiku" className="ml-auto" />}
    </DropdownMenuItem>
  ))
}

export function BranchSelect() {
  const name = useBranchName()
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button className="k-board__branch" title={name}>
          <span>{name}</span>
          <ChevronDown aria-hidden />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        <BranchEntries />
      </DropdownMenuContent>
    </DropdownMenu>
  )
}

/** The same choice in a menu. */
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
