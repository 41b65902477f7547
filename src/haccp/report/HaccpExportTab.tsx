/*
 * Lets a user who may view the module pick a period and registers, see how much each register
 * holds, and have them written as one paper. The two dates are the shared state: they decide the
 * period given to `useReport`, whose summary fills the rows and unlocks the button. The ticked
 * registers go along only when the button is pressed.
 */
import { subMonths } from 'date-fns'
import { Download } from 'lucide-react'
import { useState } from 'react'
import { dayAfter, formatLocalDate, getPolishToday } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  Checkbox,
  DateInput,
  Field,
  FieldRow,
  formatNumber,
  RefusedState,
  Row,
  Rows,
  Section,
  Skeleton,
  Strip,
} from '@/core/ui'
import { type ReportRegister, reportNames, reportRegisters } from './reportData'
import { type Contents, ruleOf } from './summary'
import { useReport } from './useReport'

/**
 * A date and time without a zone is read as local time, and noon keeps it clear of clock changes
 * at midnight. A day that the earlier month lacks becomes its last one: three months before
 * 2026-05-31 is 2026-02-28.
 */
const monthsBefore = (day: string, months: number) => formatLocalDate(subMonths(new Date(`${day}T12:00`), months))

/**
 * Each span gives only its first day; the last is today. On 2026-06-12 they begin on 2026-06-05,
 * 2026-05-12 and 2026-03-12.
 */
const spans = {
  week: { label: 'haccp.lastWeek', from: (today: string) => dayAfter(today, -7) },
  month: { label: 'haccp.lastMonth', from: (today: string) => monthsBefore(today, 1) },
  quarter: { label: 'haccp.lastQuarter', from: (today: string) => monthsBefore(today, 3) },
} as const
type Span = keyof typeof spans
/**
 * Keeps the order written above, which is both the order of the options and the order in which a
 * matching span is looked for.
 */
const spanNames = Object.keys(spans) as Span[]

/** Hands an inspector the registers of a branch as one paper. */
export default function HaccpExportTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { canView } = useModulePermissions('haccp')
  // `Export` is mounted only past this check, so nothing is read for a user who is refused.
  if (!canView) return <RefusedState title="Brak dostępu">Nie masz uprawnień do przeglądania tego modułu.</RefusedState>
  return (
    <Section title={t('haccp.exportTitle')}>
      <p className="-mt-1 mb-5 text-soft">{t('haccp.exportDescription')}</p>
      <Export branchId={branchId} />
    </Section>
  )
}

function Export({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const today = getPolishToday()
  // The start value counts on the first render only. With `to` at today it matches the month span,
  // so that one is shown as picked.
  const [from, setFrom] = useState<string | null>(spans.month.from(today))
  const [to, setTo] = useState<string | null>(today)
  // All registers are ticked at first. One that is unticked and ticked again goes to the end of
  // this list.
  const [chosen, choose] = useState<ReportRegister[]>(reportNames)
  // Days are year-month-day strings, so comparing them as text compares them in time. A missing
  // date or an end before the beginning gives null in place of a period; a single day, with both
  // dates equal, is allowed.
  const { summary, generate, isWriting } = useReport(branchId, from && to && from <= to ? { from, to } : null)

  return (
    <div className="max-w-160">
      <div className="mb-6 flex flex-wrap items-end gap-x-6 gap-y-3">
        <FieldRow columns={2}>
          <Field label={t('common.fromDate')}>
            <DateInput value={from} onValueChange={setFrom} />
          </Field>
          <Field label={t('common.toDate')} error={from && to && from > to && t('haccp.endsBeforeBegin')}>
            <DateInput value={to} onValueChange={setTo} />
          </Field>
        </FieldRow>
        <Strip
          aria-label={t('haccp.reportPeriod')}
          value={spanNames.find((name) => to === today && from === spans[name].from(today)) ?? null}
          onValueChange={(name) => {
            // The picked span is not stored but worked out from the dates, so both must be set
            // here. Editing a date by hand until no span fits leaves none picked.
            setFrom(spans[name].from(today))
            setTo(today)
          }}
          options={spanNames.map((value) => ({ value, label: t(spans[value].label) }))}
        />
      </div>
      <Section title={t('common.modulesToExport')} tools={<span className="text-soft">{t('common.dataSummary')}</span>}>
        <Rows>
          {reportNames.map((name) => (
            <Row
              key={name}
              title={
                <Checkbox
                  label={t(reportRegisters[name].title)}
                  value={chosen.includes(name)}
                  onValueChange={(on) => choose(on ? [...chosen, name] : chosen.filter((one) => one !== name))}
                />
              }
              value={
                summary.data ? (
                  <Holds name={name} contents={summary.data[name]} />
                ) : summary.isLoading ? (
                  <Skeleton width="3rem" />
                ) : (
                  '—'
                )
              }
            />
          ))}
        </Rows>
      </Section>
      <p className="mt-8">
        <b>{t('common.readyToExport')}</b>
        <span className="block text-soft">
          {t('common.reportWillInclude')} {chosen.length} {t('common.selectedModules')}
        </span>
      </p>
      <Button
        variant="primary"
        className="my-3"
        icon={Download}
        disabled={!summary.data}
        busy={isWriting}
        onClick={() => void generate(chosen)}
      >
        {t(isWriting ? 'haccp.downloading' : 'haccp.exportPDF')}
      </Button>
      <p className="text-sm text-soft">{t('haccp.sanepidRequirementsDesc')}</p>
    </div>
  )
}

/** How much a register holds in the period, and what of it somebody had to see to. */
function Holds({ name, contents }: { name: ReportRegister; contents?: Contents }) {
  const { t } = useLanguage()
  // The summary has arrived but lacks this register, which means that it could not be read; that
  // must not look like a count of 0.
  if (!contents) return <Badge tone="wait">{t('haccp.notRead')}</Badge>
  const { records, wrong, weight } = contents
  // A register may have no rule. The badge below takes one for granted, so `wrong` may be above 0
  // only where a rule exists.
  const rule = ruleOf(name)
  // Where there is a weight it takes the main place and the number of entries stands small beside
  // it; otherwise the number itself is the main figure.
  return (
    <span className="flex items-center gap-3">
      {wrong > 0 && (
        <Badge tone={rule!.tone}>
          {wrong} {t(rule!.label)}
        </Badge>
      )}
      {weight && (
        <small>
          {records} {t('common.entries')}
        </small>
      )}
      <b className="min-w-8 text-right text-ink">{weight ?? formatNumber(records)}</b>
    </span>
  )
}
