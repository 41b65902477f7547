/*
 * Puts together the page on which shifts are looked through and settled, for one branch and one
 * period. It holds the period and the chosen cashier, works out whose shifts count as one's own,
 * and reads the shifts once for the filter and the list alike. Report then wraps that list in tabs
 * if the branch has cashier reports switched on, and otherwise shows it alone.
 */
import { type ReactNode, useState } from 'react'
import { useAuth } from '@/auth'
import { dayAfter, getPolishToday, getPolishYesterday } from '@/core/dates'
import { usePosContext, usePosTerminal } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  Button,
  ButtonLink,
  type Days,
  EmptyState,
  PageHeader,
  Select,
  type Tab,
  TabPanel,
  Tabs,
  useAddressPart,
} from '@/core/ui'
import { usePosPermissions } from '@/core/permissions'
import { usePOSBranchSettings } from '@/pos/catalog'
import { useFiscalPrinter } from '@/pos/fiscal'
import { FiscalReports } from './FiscalReports'
import type { ReportScope } from './reportScope'
import { Shifts } from './Shifts'
import { UnprintedReceipts, useUnprintedCount } from './UnprintedReceipts'
import { cashiersOf, useBranchShifts } from './useBranchShifts'

/**
 * Stands for no particular cashier in the select, whose options need a value. It goes no further
 * than this page: below, it becomes a null cashierId.
 */
const EVERYBODY = 'all'

/** Where shifts are settled after the fact: a cashier's own, or all of a branch for its manager. */
export default function POSCashierReportPage() {
  const { t } = useLanguage()
  const { selectedBranch: branchId, setSelectedBranch, branches } = usePosContext()
  const { isTerminal, activeCashier } = usePosTerminal()
  const { user } = useAuth()
  const rights = usePosPermissions()
  const isManager = rights.cashScope === 'all'
  // on a shared till, the shifts are those of whoever sells on it
  const userId = (isTerminal ? activeCashier?.cashier_id : user?.id) ?? null

  // The initial days are worked out once, on mounting. A page left open past midnight therefore
  // keeps its period until somebody changes it.
  const [days, setDays] = useState<Days>(() => ({ from: getPolishYesterday(), to: getPolishToday() }))
  const { from: dateFrom, to: dateTo } = days
  // The choice remembers the branch it was made in, so a switch of branch drops it without an
  // effect to reset it. A cashier chosen in branch A counts as null in branch B, and applies again
  // on returning to A unless another choice was made meanwhile.
  const [chosen, choose] = useState({ branchId, cashierId: EVERYBODY })
  const cashierId = chosen.branchId === branchId && chosen.cashierId !== EVERYBODY ? chosen.cashierId : null

  // While the rights are loading, isManager may still change, so no user is handed over until they
  // are settled.
  const shifts = useBranchShifts({ branchId, dateFrom, dateTo, isManager }, rights.loading ? null : userId)
  // The filter offers only people who have a shift among those just read, and a cashier who sees
  // only his own gets no filter at all.
  const cashiers = isManager ? cashiersOf(shifts.closed, shifts.open) : []
  // What is offered to go on with when there is little to see. On the 31st, monthAgo is the 1st:
  // the usual start, the 30th, is later, so the last month is offered. After that click the start
  // equals monthAgo and is no longer later, so the link to the till takes its place for those who
  // may sell. The comparison needs days written so that they sort by date.
  const monthAgo = dayAfter(getPolishToday(), -30)
  const wayOn =
    dateFrom > monthAgo ? (
      <Button onClick={() => setDays({ from: monthAgo, to: getPolishToday() })}>{t('cashierReport.lastMonth')}</Button>
    ) : (
      rights.canAccessSales && <ButtonLink to="/dashboard/pos/terminal">{t('cashierReport.openTill')}</ButtonLink>
    )
  // The two keys reset state on purpose: another branch starts the whole report anew, and another
  // cashier on a shared till does not inherit a dialog that the one before left open. A period
  // that was cleared is ignored, so the dates of the last choice stay.
  return (
    <>
      <PageHeader
        title={t('cashierReport.title')}
        back={{ to: '/dashboard/pos', label: 'POS' }}
        branch={{ branches, value: branchId, onValueChange: setSelectedBranch }}
        period={{ value: days, onValueChange: (chosenDays) => chosenDays && setDays(chosenDays) }}
        filters={
          cashiers.length > 0 && (
            <Select
              aria-label={t('cashierReport.cashier')}
              options={[{ value: EVERYBODY, label: t('cashierReport.everybody') }, ...cashiers]}
              value={cashierId ?? EVERYBODY}
              onValueChange={(id) => choose({ branchId, cashierId: id })}
            />
          )
        }
      />
      {branchId ? (
        <Report key={branchId} scope={{ branchId, dateFrom, dateTo, isManager, cashierId }}>
          <Shifts key={userId} {...{ branchId, cashierId, isManager, userId, shifts, wayOn }} />
        </Report>
      ) : (
        <EmptyState title={t('cashierReport.noBranch')} />
      )}
    </>
  )
}

type Part = 'shifts' | 'fiscal' | 'receipts'

/** The shifts, beside them what the branch keeps of fiscal reports and receipts. */
function Report({ scope, children }: { scope: ReportScope; children: ReactNode }) {
  // Settings that are unread or missing count as switched off, so the shifts show without tabs
  // until the branch is known to have reports.
  const { t } = useLanguage()
  const hasReports = usePOSBranchSettings(scope.branchId).settings?.cashier_reports_enabled ?? false
  const unprinted = useUnprintedCount(scope)
  // its link outlives the tab that it was opened in
  const printer = useFiscalPrinter()
  const tabs: Tab<Part>[] = [
    { value: 'shifts', label: t('cashierReport.title') },
    { value: 'fiscal', label: t('cashierReport.fiscal') },
    { value: 'receipts', label: t('cashierReport.receipts'), count: unprinted, wrong: true },
  ]
  // The open tab is taken from the address, with the shifts as the fallback when it names none.
  // The early return has to stay below this line, because React needs the same hooks on every
  // render.
  const [part, open] = useAddressPart(tabs)
  if (!hasReports) return children
  return (
    <Tabs value={part ?? 'shifts'} onValueChange={open} tabs={tabs}>
      <TabPanel value="shifts" className="pt-6">
        {children}
      </TabPanel>
      <TabPanel value="fiscal" className="pt-6">
        <FiscalReports {...scope} printer={printer} />
      </TabPanel>
      <TabPanel value="receipts" className="pt-6">
        <UnprintedReceipts {...scope} />
      </TabPanel>
    </Tabs>
  )
}
