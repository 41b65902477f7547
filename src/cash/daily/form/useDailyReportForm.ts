/*
 * Joins everything the daily report form needs: the entry with its self-storing draft,
 * attachments, choices, register cash, totals and the actions on the buttons. What is typed goes
 * through useReportEntry; the values it returns drive the queries and the totals, which in turn
 * decide what is missing and what is filed. The actions share one pattern: store first, then
 * upload the pending scans, then leave, while a failed store goes to tell and keeps the page open.
 */
import { useQueryClient } from '@tanstack/react-query'
import { useEffect, useEffectEvent, useState } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { useAuth } from '@/auth'
import { getBusinessDate } from '@/core/dates'
import { useUserBranches } from '@/core/organisation'
import { usePermissions } from '@/core/permissions'
import { failureOf, failureText, isUnreached } from '@/core/queries'
import { type TextKey, useLanguage } from '@/core/texts'
import { confirm, notify, useLeaving } from '@/core/ui'
import { useAttachments } from '../attachments/useAttachments'
import { deleteReport } from '../deleteReport'
import { isFiledMeanwhile, isOutdated, isTwin } from './saveReport'
import { dailyReportTotals, noCash } from './totals'
import { useReportEntry } from './useReportEntry'
import {
  type StoredReport,
  storedReport,
  useBranchRegisters,
  usePosSales,
  useRegisterCash,
  useStoredReport,
  useTwin,
} from './useReportSources'
import { isBegun, isStoredAs } from './values'

const LIST = '/dashboard/daily-reports'
/** What became of a report takes the place of what was said of it before. */
const outcome = { id: 'daily-report' }

/** All that the form shows of a report, and what one does with it. */
export function useDailyReportForm(opened: StoredReport | undefined, isNew: boolean) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const [, setAddress] = useSearchParams()
  const queryClient = useQueryClient()
  const mayLeave = useLeaving()
  const userId = useAuth().user?.id
  const { hasModulePermission } = usePermissions()
  const { accessibleBranches } = useUserBranches({ moduleName: 'daily_reports', includeInactive: true })

  // A new report gets its id here, before it has a row, and keeps it while the component is
  // mounted. Repeated saves and attachments therefore refer to the same report.
  const [id] = useState(() => opened?.id ?? crypto.randomUUID())
  const [hasRow, setHasRow] = useState(Boolean(opened))
  // Without a row the query gets null instead of an id; until it has data, the report the page was
  // opened with is used.
  const stored = useStoredReport(hasRow ? id : null).data ?? opened
  const isFiled = stored !== undefined && stored.status !== 'draft'
  // A report without a stored version is open to whoever creates it. After that the edit
  // permission decides, except that the creator may go on with his own draft until it is filed.
  const canChange =
    !stored || hasModulePermission('daily_reports', 'edit') || (!isFiled && stored.created_by === userId)

  // A report that may not be changed is passed as filed too, because that is what keeps
  // useReportEntry from saving it as a draft.
  const entry = useReportEntry({
    id,
    stored,
    first: { report_date: getBusinessDate() },
    isFiled: isFiled || !canChange,
    // Runs after the first successful save. Replacing the address instead of adding one keeps the
    // empty new form out of the browser's history.
    onStored: () => {
      setHasRow(true)
      if (isNew) setAddress({ draft: id }, { replace: true })
    },
  })
  const { values, change } = entry
  /** What was typed would be lost with the page: a draft stores itself, but only while the backend takes it. */
  const isUnsaved = entry.isChanged && (isFiled || ['offline', 'refused'].includes(entry.draft.kind))
  useEffect(() => {
    if (!isUnsaved) return
    const ask = (event: BeforeUnloadEvent) => event.preventDefault()
    window.addEventListener('beforeunload', ask)
    return () => window.removeEventListener('beforeunload', ask)
  }, [isUnsaved])
  // Forced, so that a row can be made for a scan before anything is typed; a branch and a date are
  // still needed. The error is dropped here because entry.draft already carries it.
  const attachments = useAttachments(id, hasRow, () => void entry.saveDraft(true).catch(() => {}))

  // an older report keeps a branch and a station that have been closed since
  const branches = accessibleBranches.filter((one) => one.status === 'active' || one.id === values.branch_id)
  const stations = (branches.find((one) => one.id === values.branch_id)?.daily_report_stations ?? []).filter(
    (one) => one.isActive || one.id === values.station_id,
  )
  const { registers, safes } = useBranchRegisters(values)
  const register = registers.find((one) => one.id === values.cash_register_id)
  const { cash, refresh } = useRegisterCash(values, id)
  const pos = usePosSales(values).data
  const twin = useTwin(values, id)
  const totals = dailyReportTotals(values, cash ?? noCash)
  // The register's maximum is shared with other stations: 1000 with 300 counted elsewhere leaves
  // 700, and with 1200 elsewhere it leaves 0, not a negative limit. Null means no limit, so test
  // for null and not for falsiness.
  const limit =
    register?.max_cash_for_report === null || register === undefined
      ? null
      : Math.max(0, register.max_cash_for_report - (cash?.countedElsewhere ?? 0))
  const overCashLimit = limit !== null && totals.countedCash > limit

  // where there is nothing to choose, nobody is asked
  const onlyBranch = branches.length === 1 ? branches[0]!.id : null
  const onlyRegister = registers.length === 1 ? registers[0]!.id : null
  // Works in two rounds: filling in the branch brings its registers, and a single register among
  // them triggers the effect again. As an effect event it reads the current values without having
  // them as dependencies.
  const chooseOnly = useEffectEvent(() => {
    if (!values.branch_id && onlyBranch) change({ branch_id: onlyBranch })
    if (values.branch_id && !values.cash_register_id && onlyRegister && canChange)
      change({ cash_register_id: onlyRegister })
  })
  useEffect(() => chooseOnly(), [onlyBranch, onlyRegister, values.branch_id])

  /** What has to be chosen before one goes on: the key of the text that asks for it. */
  const missing: TextKey | null = !values.branch_id
    ? 'dailyReports.selectBranch'
    : !values.report_date
      ? 'dailyReports.selectDate'
      : stations.length > 0 && !values.station_id
        ? 'dailyReports.selectStation'
        : registers.length > 0 && !values.cash_register_id
          ? 'dailyReports.selectCashRegister'
          : null

  // Closing comes before navigating: it stops the timer and marks the entry closed, so that
  // unmounting does not start another save.
  const leave = async () => {
    await entry.close()
    void navigate(LIST)
  }
  // Besides showing the message, this reloads what the error proves to be old: the register's
  // cash, or the search for a twin. The figures are then current for the next attempt.
  const tell = (error: unknown, unreached: TextKey = 'dailyReports.offline') => {
    if (isOutdated(error)) void refresh()
    if (isTwin(error)) void queryClient.invalidateQueries({ queryKey: ['daily-report-twin'] })
    const text = isUnreached(error)
      ? t(unreached)
      : isTwin(error)
        ? t('dailyReports.duplicateReportError')
        : isFiledMeanwhile(error)
          ? t('dailyReports.filedMeanwhile')
          : failureText(error) || t('common.error')
    notify.error(text, { ...outcome, duration: 8000 })
  }
  /** A press whose answer was lost may have filed the report. */
  const [isUnsure, setUnsure] = useState(false)
  // Guards against filing twice after a lost answer. The report counts as filed already if the
  // backend has it as no draft and with the same values; a failed lookup counts as not filed. The
  // network mode makes the query try even when the browser believes it is offline.
  const isFiledAlready = async () => {
    if (!isUnsure) return false
    const now = await queryClient.fetchQuery({ ...storedReport(id), networkMode: 'always' }).catch(() => undefined)
    return now !== undefined && now.status !== 'draft' && isStoredAs(values, now)
  }

  // filedDifference tolerates deviations below 0.005: filed with -10 and now at -12.50 it gives
  // -10, while equal figures give null. Unsaved changes also give null, since the totals then no
  // longer describe the filed report.
  return {
    id,
    isNew: !hasRow,
    isFiled,
    canChange,
    canDelete: !isNew && hasRow && hasModulePermission('daily_reports', 'delete'),
    values,
    change,
    isUnsaved,
    draft: entry.draft,
    saveSoon: entry.saveSoon,
    attachments,
    choices: { branches, stations, registers },
    safes,
    pos,
    twin,
    totals,
    isKnown: cash !== undefined && values.branch_id !== null && (register !== undefined || registers.length === 0),
    /** The difference with which it was filed, where the register has changed since. */
    filedDifference:
      isFiled && cash && !entry.isChanged && Math.abs(stored.cash_difference - totals.difference) >= 0.005
        ? stored.cash_difference
        : null,
    countedElsewhere: cash?.countedElsewhere ?? 0,
    limit,
    overCashLimit,
    missing,
    refresh,

    isCounted: totals.countedCash > 0 || (isFiled && stored.is_counted),
    /** Nobody has entered what is in the register, where something should be, or said that nothing is. */
    isCountMissing: totals.countedCash === 0 && totals.expectedCash !== 0 && !(isFiled && stored.counted_cash === 0),

    submitReport: async (isCounted?: boolean) => {
      // Order matters: without loaded cash the totals rest on noCash, and the expected sum sent
      // along would be wrong.
      if (missing) return void notify.error(t(missing))
      if (!cash) return void notify.error(t('dailyReports.balanceNotLoaded'))
      try {
        // An explicit answer wins. Without one, an expected sum of 0 is sent as counted, and any
        // other sum leaves the question open as undefined.
        if (!(await isFiledAlready()))
          await entry.submitReport({
            expectedCash: totals.expectedCash,
            isCounted: isCounted ?? (totals.expectedCash === 0 || undefined),
          })
      } catch (error) {
        console.error('The daily report was not filed:', error)
        // Set only when the backend was not reached; any other error is a definite answer and
        // clears the doubt.
        setUnsure(isUnreached(error))
        return tell(error, 'dailyReports.filingOffline')
      }
      // The report is filed by now, so lost scans are named in a message but do not keep the page
      // open.
      const lost = await attachments.uploadPendingAttachments()
      notify.success(t(isFiled ? 'dailyReports.updated' : 'dailyReports.approved'), outcome)
      if (lost.length > 0)
        notify.error(t('dailyReports.scansNotStored', { names: lost.join(', ') }), { duration: 15_000 })
      void queryClient.invalidateQueries({ queryKey: ['cash-transactions'] })
      void queryClient.invalidateQueries({ queryKey: ['cash-register'] })
      void queryClient.invalidateQueries({ queryKey: ['daily-report', id] })
      await leave()
    },

    saveDraft: async () => {
      if (!values.branch_id) return void notify.error(t('dailyReports.selectBranch'))
      if (!values.report_date) return void notify.error(t('dailyReports.selectDate'))
      try {
        await entry.saveDraft(true)
      } catch (error) {
        return tell(error)
      }
      // Unlike after filing, a lost scan ends the action here, so the user stays with the draft
      // and can try again.
      const lost = await attachments.uploadPendingAttachments()
      if (lost.length > 0) return void notify.error(t('dailyReports.scansNotStored', { names: lost.join(', ') }))
      notify.success(t('dailyReports.draftSaved'), outcome)
      await leave()
    },

    cancel: async () => {
      // a draft that cannot be stored is given up, or stays on the screen
      if (isUnsaved && !isFiled) return (await mayLeave(document.body)) ? leave() : undefined
      // A draft with entries is stored. A new one that got a row but has neither entries nor
      // stored scans is deleted, so that no empty draft is left behind. For a filed report, or one
      // the user may not change, nothing is sent.
      try {
        if (!isFiled && canChange) {
          if (isBegun(values)) await entry.saveDraft()
          else if (isNew && hasRow && attachments.stored.length === 0) await deleteReport(id)
        }
      } catch (error) {
        return tell(error)
      }
      await leave()
    },

    deleteReport: async () => {
      const isSure = await confirm({
        title: t('dailyReports.deleteConfirmTitle'),
        text: t('dailyReports.deleteConfirmDescription'),
        action: t('dailyReports.deleteReportButton'),
      })
      if (!isSure) return
      // If deleting fails, the message is shown and the page stays; leaving happens only once the
      // report is gone.
      try {
        await deleteReport(id)
      } catch (error) {
        console.error('The daily report was not deleted:', error)
        return void notify.error(failureOf(error))
      }
      notify.success(t('dailyReports.reportDeleted'))
      await leave()
    },
  }
}
