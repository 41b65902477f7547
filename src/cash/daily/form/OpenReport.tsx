/*
 * Puts the report form together: place and day on top, four tabs with the action bar below them,
 * and the cash account beside. useDailyReportForm holds the values, the totals and the saving; the
 * tabs read the values and send their changes back through change. Leaving a field inside the tab
 * area calls saveSoon, so a draft is stored along the way. The last tab files the report, and
 * where the count is missing UncountedQuestion comes first. The last safe transfer is kept here
 * because both the cash tab and the message about the limit need it.
 */
import { ArrowRight } from 'lucide-react'
import { useState } from 'react'
import { formatClock } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { ActionBar, Banner, Button, ButtonLink, notify, PageHeader, TabPanel, Tabs, useSettledPress } from '@/core/ui'
import { CashAccount } from './CashAccount'
import { CashTab } from './CashTab'
import { DeliveryTab } from './DeliveryTab'
import { FiscalTab } from './FiscalTab'
import { SummaryTab } from './SummaryTab'
import { isFiledMeanwhile, isTwin } from './saveReport'
import { useDailyReportForm } from './useDailyReportForm'
import type { DraftState } from './useReportEntry'
import type { StoredReport, Twin } from './useReportSources'
import { UncountedQuestion } from './UncountedQuestion'
import { useMoved, useSafeTransfer } from './useSafeTransfer'
import { WhereAndWhen } from './WhereAndWhen'

/**
 * The order is the path that goOn follows, and each name is also a text key under dailyReports, so
 * a new tab needs its text and a TabPanel.
 */
const tabs = ['fiscal', 'delivery', 'cash', 'summary'] as const
type TabName = (typeof tabs)[number]

export function OpenReport({ stored, isNew }: { stored?: StoredReport; isNew: boolean }) {
  const { t } = useLanguage()
  const form = useDailyReportForm(stored, isNew)
  const { values, totals, isFiled, canChange, isKnown, isCounted } = form
  const [tab, setTab] = useState<TabName>('fiscal')
  // the button that files the report comes up under a finger that went on twice
  const { dropMistaken } = useSettledPress([tab === 'summary' ? 'file' : 'next'])
  // Held for this report's id. CashTab writes it; the summary reads it to choose between asking
  // for a new count and saying that the limit is exceeded.
  const [moved, noteMoved] = useMoved(form.id)
  const transferToSafe = useSafeTransfer(values, form.refresh)
  const [isAsked, setAsked] = useState(false)
  // What the four tabs have in common, made once so that they work on the same values and the same
  // right to change them.
  const part = { values, change: form.change, attachments: form.attachments, canChange }

  // Next stops at a missing entry and says which. The tab headers call setTab directly and do not
  // pass this check, so it guides the user and does not stand in for the checks on filing.
  const goOn = () => {
    if (form.missing) notify.error(t(form.missing))
    else setTab(tabs[tabs.indexOf(tab) + 1]!)
  }
  // Filed is asked first, so a filed report is titled as a correction whatever isNew says.
  const title = isFiled ? 'dailyReports.editReport' : form.isNew ? 'dailyReports.addReport' : 'dailyReports.editDraft'
  // The blur and click handlers sit on the container, which spares the tabs their own.
  // dropMistaken listens in the capture phase and thus sees a press before the button's own
  // onClick does. CashAccount stands here twice, and the lg classes show one of the two: inside
  // the summary on narrow screens, at the side on wide ones. Filing is disabled while
  // form.overCashLimit holds, whereas saving a draft is still possible.
  return (
    <>
      <PageHeader
        title={t(title)}
        note={<DraftNote draft={form.draft} />}
        back={{ to: '/dashboard/daily-reports', label: t('dailyReports.back') }}
      />
      <WhereAndWhen {...form} disabled={!canChange} />
      {form.twin && <TwinNotice twin={form.twin} />}
      {!canChange && <Banner>{t('dailyReports.readOnly')}</Banner>}
      <div className="k-rest grid grid-cols-1 items-start justify-between gap-x-10 lg:grid-cols-[minmax(0,40rem)_minmax(19rem,25rem)] xl:gap-x-12">
        <div
          className="flex min-w-0 flex-col self-stretch max-lg:max-w-160 [&>:first-child]:grow"
          data-unsaved={form.isUnsaved || undefined}
          onBlur={form.saveSoon}
          onClickCapture={dropMistaken}
        >
          <Tabs
            tabs={tabs.map((value) => ({ value, label: t(`dailyReports.${value}`) }))}
            value={tab}
            onValueChange={setTab}
            className="max-md:gap-4"
          >
            <TabPanel value="fiscal">
              <FiscalTab {...part} pos={form.pos} onAnswer={form.saveSoon} />
            </TabPanel>
            <TabPanel value="delivery" className="py-5">
              <DeliveryTab {...part} />
            </TabPanel>
            <TabPanel value="cash" className="py-3">
              <CashTab
                {...part}
                counted={totals.countedCash}
                countedElsewhere={form.countedElsewhere}
                limit={form.limit}
                safes={form.safes}
                moved={moved}
                onMoved={noteMoved}
                transferToSafe={transferToSafe}
              />
            </TabPanel>
            <TabPanel value="summary" className="grid gap-8 py-5">
              <div className="lg:hidden">
                <CashAccount {...{ totals, isKnown, isCounted }} filedDifference={form.filedDifference} />
              </div>
              <SummaryTab {...part} reportId={form.id} isFiled={isFiled} />
            </TabPanel>
          </Tabs>
          {tab === 'summary' && form.overCashLimit && (
            <p className="k-error pb-2">
              {t(moved && !moved.isSettled ? 'dailyReports.countAgain' : 'dailyReports.overLimit')}
            </p>
          )}
          <ActionBar
            label={t(tab === 'delivery' ? 'dailyReports.deliveryTotal' : 'dailyReports.totalCounted')}
            sum={tab === 'delivery' ? totals.delivery : tab === 'cash' ? totals.countedCash : undefined}
            result={
              isKnown && isCounted && tab !== 'summary'
                ? { label: t('dailyReports.difference'), value: totals.difference, onOpen: () => setTab('summary') }
                : undefined
            }
            apart={
              tab === 'summary' &&
              form.canDelete && (
                <Button variant="plain" onClick={form.deleteReport}>
                  {t('common.delete')}
                </Button>
              )
            }
          >
            <Button onClick={form.cancel}>{t('common.cancel')}</Button>
            {tab !== 'summary' ? (
              <Button variant="primary" onClick={goOn}>
                {t('common.next')} <ArrowRight aria-hidden />
              </Button>
            ) : (
              canChange && (
                <>
                  {!isFiled && <Button onClick={form.saveDraft}>{t('dailyReports.saveDraft')}</Button>}
                  <Button
                    variant="primary"
                    disabled={form.overCashLimit}
                    onClick={() => (form.isCountMissing ? setAsked(true) : form.submitReport())}
                  >
                    {t(isFiled ? 'common.save' : 'dailyReports.approveReport')}
                  </Button>
                </>
              )
            )}
          </ActionBar>
          <UncountedQuestion
            open={isAsked}
            expected={totals.expectedCash}
            onCount={() => {
              setAsked(false)
              // Leads back to the tally; nothing is filed on this way.
              setTab('cash')
            }}
            onFile={(isEmpty) => {
              setAsked(false)
              // The answer goes along as isEmpty, which the direct press on the button leaves out.
              // The question is closed before, without waiting for the result of the filing.
              void form.submitReport(isEmpty)
            }}
          />
        </div>
        <div className="sticky top-4 max-lg:hidden">
          <CashAccount {...{ totals, isKnown, isCounted }} filedDifference={form.filedDifference} />
        </div>
      </div>
    </>
  )
}

/** Whether what was typed is stored; beside the title, so that no field moves away under a finger. */
function DraftNote({ draft }: { draft: DraftState }) {
  const { t } = useLanguage()
  // One function for each kind of draft state, picked by draft.kind and called below. As functions
  // they build just the text that is needed, so formatClock does not run on a time that is absent
  // in the other states.
  const said = {
    quiet: () => t('dailyReports.fillIn'),
    saving: () => t('dailyReports.savingDraft'),
    saved: ({ at }: DraftState) => t('dailyReports.savedAt', { time: formatClock(at!) }),
    offline: () => t('dailyReports.offline'),
    // The two known refusals have a text of their own and are tested first; anything else is shown
    // with the reason from failureText.
    refused: ({ error }: DraftState) =>
      isTwin(error)
        ? t('dailyReports.duplicateReportError')
        : isFiledMeanwhile(error)
          ? t('dailyReports.filedMeanwhile')
          : t('dailyReports.notSaved', { reason: failureText(error) }),
  }[draft.kind]
  // The polite live region lets a screen reader announce a new state without breaking in on what
  // it is reading. Amber marks being offline, red a refusal; the other states keep the normal
  // colour.
  return (
    <span
      aria-live="polite"
      className={draft.kind === 'offline' ? 'text-amber' : draft.kind === 'refused' ? 'text-red' : undefined}
    >
      {said(draft)}
    </span>
  )
}

/** The day has a report already: it is opened, not written over. */
function TwinNotice({ twin }: { twin: Twin }) {
  // The link to the other report appears only if twin.is_open is set; the notice itself comes
  // either way. For a draft it names the author, or a dash where the name is empty, and the time
  // of the last change.
  const { t } = useLanguage()
  return (
    <Banner
      className="mb-3"
      tone="wait"
      action={
        twin.is_open && (
          <ButtonLink to={`/dashboard/daily-reports/${twin.report_id}/edit`}>{t('dailyReports.openTwin')}</ButtonLink>
        )
      }
    >
      {twin.status === 'draft'
        ? t('dailyReports.twinDraft', {
            name: twin.author_name || '—',
            time: formatClock(twin.updated_at),
          })
        : t('dailyReports.twinFiled')}
    </Banner>
  )
}
