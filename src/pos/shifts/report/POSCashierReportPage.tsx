import { subDays } from 'date-fns'
import { useState } from 'react'
import { formatLocalDate } from '@/core/dates'
import { usePosContext } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import { DateInput, EmptyState, Field, PageHeader, Select, type Tab, TabPanel, Tabs, useAddressPart } from '@/core/ui'
import { usePOSBranchSettings, usePosPermissions } from '@/pos/catalog'
import { useFiscalPrinter } from '@/pos/fiscal'
import { FiscalReports } from './FiscalReports'
import type { ReportScope } from './reportScope'
import { Shifts } from './Shifts'
import { UnprintedReceipts, useUnprintedCount } from './UnprintedReceipts'

/** Where shifts are settled after the fact: a cashier's own, or all of a branch for its manager. */
export default function POSCashierReportPage() {
  const { t } = useLanguage()
  const { selectedBranch: branchId, setSelectedBranch, branches } = usePosContext()
  const isManager = usePosPermissions().cashScope === 'all'
  const [dateFrom, setDateFrom] = useState<string | null>(() => formatLocalDate(subDays(new Date(), 1)))
  const [dateTo, setDateTo] = useState<string | null>(() => formatLocalDate(new Date()))
  return (
    <>
      <PageHeader title={t('cashierReport.title')} back={{ to: '/dashboard/pos', label: 'POS' }} />
      <div className="mb-6 grid grid-cols-2 gap-2 md:flex">
        <Field label={t('cashierReport.from')}>
          <DateInput value={dateFrom} onValueChange={setDateFrom} />
        </Field>
        <Field label={t('cashierReport.to')}>
          <DateInput value={dateTo} onValueChange={setDateTo} />
        </Field>
        <Field label={t('posHub.branch')} className="max-md:col-span-2 md:w-64">
          <Select
            placeholder={t('cashierReport.selectBranch')}
            options={branches.map(({ id, name }) => ({ value: id, label: name }))}
            value={branchId || null}
            onValueChange={setSelectedBranch}
          />
        </Field>
      </div>
      {branchId ? (
        <Report key={branchId} {...{ branchId, dateFrom, dateTo, isManager }} cashierId={null} />
      ) : (
        <EmptyState title={t('cashierReport.noBranch')} />
      )}
    </>
  )
}

type Part = 'shifts' | 'fiscal' | 'receipts'

function Report(scope: ReportScope) {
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
  if (!hasReports) return <Shifts {...scope} />
  return (
    <Tabs value={part ?? 'shifts'} onValueChange={open} tabs={tabs}>
      <TabPanel value="shifts" className="pt-6">
        <Shifts {...scope} />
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
