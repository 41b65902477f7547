import { subMonths } from 'date-fns'
import { Download } from 'lucide-react'
import { useState } from 'react'
import { dayAfter, formatLocalDate, getPolishToday } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Badge,
  Button,
  type Column,
  DateInput,
  Field,
  FieldRow,
  RefusedState,
  Section,
  Skeleton,
  Strip,
  Table,
} from '@/core/ui'
import { type HaccpReportData, type ReportRegister, reportNames, reportRegisters } from './reportData'
import { ruleOf, weightOf } from './summary'
import { useReport } from './useReport'

const monthsBefore = (day: string, months: number) => formatLocalDate(subMonths(new Date(`${day}T12:00`), months))

const spans = {
  week: { label: 'haccp.lastWeek', from: (today: string) => dayAfter(today, -7) },
  month: { label: 'haccp.lastMonth', from: (today: string) => monthsBefore(today, 1) },
  quarter: { label: 'haccp.lastQuarter', from: (today: string) => monthsBefore(today, 3) },
}
type Span = keyof typeof spans
const spanNames = Object.keys(spans) as Span[]

/** Hands an inspector the registers of a branch as one paper. */
export default function HaccpExportTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const { canView } = useModulePermissions('haccp')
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
  const [from, setFrom] = useState<string | null>(spans.month.from(today))
  const [to, setTo] = useState<string | null>(today)
  const [chosen, choose] = useState<ReportRegister[]>(reportNames)
  const { loaded, generate, isWriting } = useReport(branchId, from && to ? { from, to } : null)

  const columns: Column<ReportRegister>[] = [
    {
      key: 'register',
      head: t('common.modulesToExport'),
      phone: 'title',
      cell: (name) => t(reportRegisters[name].title),
    },
    {
      key: 'state',
      head: t('common.issues'),
      phone: 'state',
      cell: (name) => loaded.data && <Wrong name={name} data={loaded.data} />,
    },
    {
      key: 'records',
      head: t('common.dataSummary'),
      number: true,
      phone: 'sum',
      cell: (name) => (loaded.data ? <Amount name={name} data={loaded.data} /> : <Skeleton width="3rem" />),
    },
  ]
  return (
    <div className="max-w-3xl">
      <div className="mb-6 flex flex-wrap items-end gap-x-6 gap-y-3">
        <FieldRow columns={2}>
          <Field label={t('common.fromDate')}>
            <DateInput value={from} onValueChange={setFrom} />
          </Field>
          <Field label={t('common.toDate')}>
            <DateInput value={to} onValueChange={setTo} />
          </Field>
        </FieldRow>
        <Strip
          aria-label={t('haccp.reportPeriod')}
          value={spanNames.find((name) => to === today && from === spans[name].from(today)) ?? null}
          onValueChange={(name) => {
            setFrom(spans[name].from(today))
            setTo(today)
          }}
          options={spanNames.map((value) => ({ value, label: t(spans[value].label) }))}
        />
      </div>
      <Table
        aria-label={t('common.modulesToExport')}
        rows={reportNames}
        rowKey={(name) => name}
        columns={columns}
        selected={chosen}
        onSelectedChange={(names) => choose(names as ReportRegister[])}
        onOpen={(name) => choose(chosen.includes(name) ? chosen.filter((one) => one !== name) : [...chosen, name])}
      />
      <ActionBar
        apart={
          <p>
            <b>{t('common.readyToExport')}</b>
            <span className="block text-soft">
              {t('common.reportWillInclude')} {chosen.length} {t('common.selectedModules')}
            </span>
          </p>
        }
      >
        <Button
          variant="primary"
          icon={Download}
          disabled={!loaded.data}
          busy={isWriting}
          onClick={() => void generate(chosen)}
        >
          {t(isWriting ? 'haccp.downloading' : 'haccp.exportPDF')}
        </Button>
      </ActionBar>
      <p className="mt-3 text-sm text-soft">{t('haccp.sanepidRequirementsDesc')}</p>
    </div>
  )
}

type Told = { name: ReportRegister; data: HaccpReportData }

function Amount({ name, data }: Told) {
  const { t } = useLanguage()
  const records = data[name]
  if (!records) return '—'
  if (name !== 'waste') return records.length
  return (
    <>
      {weightOf(data.waste!)}
      <small className="block text-soft">
        {records.length} {t('common.entries')}
      </small>
    </>
  )
}

/** What of it somebody had to see to. */
function Wrong({ name, data }: Told) {
  const { t } = useLanguage()
  const records = data[name]
  if (!records) return <Badge tone="wait">{t('haccp.notRead')}</Badge>
  const rule = ruleOf(name)
  const count = rule ? (records as never[]).filter(rule.isWrong).length : 0
  return (
    count > 0 && (
      <Badge tone={rule!.tone}>
        {count} {t(rule!.label)}
      </Badge>
    )
  )
}
