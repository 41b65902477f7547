import { useQuery, useQueryClient } from '@tanstack/react-query'
import { useState } from 'react'
import { getPolishToday, monthAfter } from '@/core/dates'
import { useOrganization } from '@/core/organisation'
import { failureText, loadOrgSetting, saveOrgSetting } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { notify } from '@/core/ui'
import { useReportBranches } from '../page/useReportBranches'
import { loadBranchFinanceSummary } from './readSummary'
import type { FinanceSourceSettings } from './summary'

const ALL_SOURCES: FinanceSourceSettings = { dr: true, inv: true, pos: true }
const FRESH_MS = 30_000

/**
 * The months, branches and sources of the finance report with their figures. Sources and branches are the organisation's, as its
 * administrators have ticked them: what is stored counts from the moment when it arrives, and what the user changes after that.
 * What anybody else ticks lasts while his page is open. Nothing is read while another report is open.
 */
export function useFinanceChoice(isOpen: boolean) {
  const { t } = useLanguage()
  const queryClient = useQueryClient()
  const { currentOrganization, isAdministrator } = useOrganization()
  const organizationId = currentOrganization?.id
  const place = useReportBranches({ withClosed: true })
  const known = place.accessibleBranches.toSorted((one, other) => one.name.localeCompare(other.name, 'pl'))

  const [months, setMonths] = useState(() => {
    const last = monthAfter(getPolishToday().slice(0, 7), -1)
    return { from: last, to: last }
  })
  const settingsKey = ['report-finance-settings', organizationId]
  const { data: stored } = useQuery({
    queryKey: settingsKey,
    queryFn: async () => {
      const [sources, selection] = await Promise.all([
        loadOrgSetting(organizationId!, 'report_finance_sources', ALL_SOURCES),
        loadOrgSetting(organizationId!, 'report_finance_branches', null),
      ])
      return { sources: { ...ALL_SOURCES, ...sources }, selection: Array.isArray(selection) ? selection : null }
    },
    enabled: isOpen && Boolean(organizationId),
    staleTime: FRESH_MS,
  })
  const [first, setFirst] = useState(stored)
  if (stored && !first) setFirst(stored)
  const [changed, change] = useState<Partial<typeof stored>>({})
  const { sources = ALL_SOURCES, selection = null } = { ...first, ...changed }

  const save = async (next: { sources: FinanceSourceSettings } | { selection: string[] | null }) => {
    if (!organizationId || !first) return
    change((before) => ({ ...before, ...next }))
    if (!isAdministrator) return
    try {
      if ('sources' in next) await saveOrgSetting(organizationId, 'report_finance_sources', next.sources)
      else await saveOrgSetting(organizationId, 'report_finance_branches', next.selection)
      void queryClient.invalidateQueries({ queryKey: settingsKey })
    } catch (error) {
      notify.error(`${t('branchFinance.notSaved')} ${failureText(error)}`)
    }
  }

  const summary = useQuery({
    queryKey: ['reports-full', organizationId, months.from, months.to, known.map(({ id }) => id).join(',')],
    queryFn: () =>
      loadBranchFinanceSummary(organizationId!, known, months.from, months.to, t('branchFinance.nameless')),
    enabled: isOpen && Boolean(organizationId) && known.length > 0,
  })
  const branches = known.filter(
    ({ id, status }) => status === 'active' || summary.data?.some(({ branchId }) => branchId === id),
  )
  // a choice of branches that this user does not see leaves his ticked
  const chosen = branches.some(({ id }) => selection?.includes(id)) ? selection : null
  return {
    place,
    branches,
    summary,
    months,
    /** a first month after the last one takes it along */
    setFrom: (from: string) => setMonths(({ to }) => ({ from, to: to < from ? from : to })),
    setTo: (to: string) => setMonths(({ from }) => ({ from, to: to < from ? from : to })),
    isSettled: Boolean(first),
    sources,
    switchSource: (source: keyof FinanceSourceSettings, isOn: boolean) =>
      void save({ sources: { ...sources, [source]: isOn } }),
    /** null shows all */
    selection: chosen,
    showAll: () => void save({ selection: null }),
    toggleBranch: (id: string) => {
      const rest = chosen?.filter((one) => one !== id)
      const next = !chosen ? [id] : chosen.includes(id) ? (rest!.length > 0 ? rest! : null) : [...chosen, id]
      void save({ selection: next })
    },
  }
}
export type FinanceChoice = ReturnType<typeof useFinanceChoice>
