import { type ReactNode, useState } from 'react'
import { useAuth } from '@/auth'
import { getPolishToday, getPolishYesterday } from '@/core/dates'
import { usePosContext, usePosTerminal } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { DateInput, EmptyState, Field, PageHeader, Select, type Tab, TabPanel, Tabs, useAddressPart } from '@/core/ui'
import { usePosPermissions } from '@/core/permissions'
import { usePOSBranchSettings } from '@/pos/catalog'
import { useFiscalPrinter } from '@/pos/fiscal'
import { FiscalReports } from './FiscalReports'
import type { ReportScope } from './reportScope'
import { Shifts } from './Shifts'
import { UnprintedReceipts, useUnprintedCount } from './UnprintedReceipts'
import { cashiersOf, useBranchShifts } from './useBranchShifts'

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

  const [dateFrom, setDateFrom] = useState<string | null>(getPolishYesterday)
  const [dateTo, setDateTo] = useState<string | null>(getPolishToday)
  const [chosen, choose] = useState({ branchId, cashierId: EVERYBODY })
  const cashierId = chosen.branchId === branchId && chosen.cashierId !== EVERYBODY ? chosen.cashierId : null

  const shifts = useBranchShifts({ branchId, dateFrom, dateTo, isManager }, rights.loading ? null : userId)
  const cashiers = isManager ? cashiersOf(shifts.closed, shifts.open) : []
  return (
    <>
      <PageHeader title={t('cashierReport.title')} back={{ to: '/dashboard/pos', label: 'POS' }} />
      <div className="mb-6 grid grid-cols-2 gap-2 lg:flex">
        <Field label={t('cashierReport.from')}>
          <DateInput value={dateFrom} onValueChange={setDateFrom} />
        </Field>
        <Field label={t('cashierReport.to')}>
          <DateInput value={dateTo} onValueChange={setDateTo} />
        </Field>
        <Field label={t('posHub.branch')} className="max-md:col-span-2 lg:w-56">
          <Select
            placeholder={t('cashierReport.selectBranch')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            value={branchId || null}
            onValueChange={setSelectedBranch}
          />
        </Field>
        {cashiers.length > 0 && (
          <Field label={t('cashierReport.cashier')} className="max-md:col-span-2 lg:w-56">
            <Select
              options={[{ value: EVERYBODY, label: t('cashierReport.everybody') }, ...cashiers]}
              value={cashierId ?? EVERYBODY}
              onValueChange={(id) => choose({ branchId, cashierId: id })}
            />
          </Field>
        )}
      </div>
      {branchId ? (
        <Report key={branchId} scope={{ branchId, dateFrom, dateTo, isManager, cashierId }}>
          <Shifts key={userId} {...{ branchId, cashierId, isManager, userId, shifts }} />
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
