/*
 * Decides from permissions, the selected branch and the address what the user sees: a refusal, the
 * floor plan editor or the waiters' view. Both working views stand behind CashierGate. Service and
 * BranchChoice read the same branch from the POS context, so a choice made in the menu reaches the
 * view below it.
 */
import { Building2, ChevronDown } from 'lucide-react'
import { useParams } from 'react-router'
import { CashierGate, PresentCashier } from '@/pos/cashier'
import { usePosContext } from '@/core/organisation'
import { PosSubmoduleGuard, usePosPermissions } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import {
  Alert,
  AlertDescription,
  AlertTitle,
  Button,
  DropdownMenu,
  DropdownMenuContent,
  DropdownMenuItem,
  DropdownMenuTrigger,
  useWholeWindow,
} from '@/core/ui'
import { OrderNotices } from './notices/OrderNotices'
import { TopBand } from './notices/TopBand'
import { WaiterView } from './waiter/WaiterView'

/**
 * It comes by a dynamic import, which keeps the editor's code apart from this page's own.
 */
const FloorPlanEditor = afterPage(async () => (await import('./plans/FloorPlanEditor')).FloorPlanEditor)

/** Where waiters work and managers arrange the rooms. */
export default function POSTablesPage() {
  const { t } = useLanguage()
  const { loading, canAccessTables, canManageTables } = usePosPermissions()
  const { selectedBranch } = usePosContext()
  const { planId } = useParams()
  // The refusal waits until the permissions are loaded; otherwise those who do have access could
  // see it for a moment.
  if (!loading && !canAccessTables && !canManageTables)
    return (
      <Alert variant="destructive">
        <AlertTitle>{t('floor.refused')}</AlertTitle>
        <AlertDescription>{t('floor.refusedText')}</AlertDescription>
      </Alert>
    )
  // All three are needed. With a plan in the address but no right to manage tables, or no branch
  // yet, the user gets the waiters' view instead.
  if (planId && canManageTables && selectedBranch)
    return (
      <PosSubmoduleGuard submodule="tables">
        <CashierGate>
          <FloorPlanEditor branchId={selectedBranch} floorPlanId={planId} />
        </CashierGate>
      </PosSubmoduleGuard>
    )
  return (
    <CashierGate>
      <Service />
    </CashierGate>
  )
}

/**
 * The key on WaiterView makes React build it anew for another branch, so no state of the former
 * branch stays on the screen. Without a branch there is only a request to select one.
 */
function Service() {
  const { t } = useLanguage()
  useWholeWindow('till')
  const { canManageTables, canAccessSales } = usePosPermissions()
  const { selectedBranch, branches } = usePosContext()
  return (
    <>
      <div className="k-cashier">
        <PresentCashier doing="works">
          {branches.length > 1 ? (
            <BranchChoice />
          ) : (
            <span>{branches.find(({ id }) => id === selectedBranch)?.name ?? t('floor.title')}</span>
          )}
        </PresentCashier>
        {canAccessSales && (
          <TopBand>
            <OrderNotices branchId={selectedBranch} />
          </TopBand>
        )}
      </div>
      {selectedBranch ? (
        <WaiterView key={selectedBranch} branchId={selectedBranch} canManage={canManageTables} />
      ) : (
        <p className="p-5">{t('pos.selectBranch')}</p>
      )}
    </>
  )
}

/**
 * The present branch stays in the list but cannot be picked again. Setting another one changes the
 * context, and Service renders again with it.
 */
function BranchChoice() {
  const { t } = useLanguage()
  const { selectedBranch, setSelectedBranch, branches } = usePosContext()
  const name = branches.find(({ id }) => id === selectedBranch)?.name ?? t('pos.selectBranch')
  return (
    <DropdownMenu>
      <DropdownMenuTrigger>
        <Button variant="plain" className="-ml-2 !px-2">
          {name} <ChevronDown aria-hidden />
        </Button>
      </DropdownMenuTrigger>
      <DropdownMenuContent>
        {branches.map((branch) => (
          <DropdownMenuItem
            key={branch.id}
            icon={Building2}
            disabled={branch.id === selectedBranch}
            onClick={() => setSelectedBranch(branch.id)}
          >
            {branch.name}
          </DropdownMenuItem>
        ))}
      </DropdownMenuContent>
    </DropdownMenu>
  )
}
