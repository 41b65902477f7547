/*
 * Holds the period, the platform, the chosen list and two page numbers, and passes them down to
 * the lists, which keep no copy of their own. The summary is queried once here, and the figures on
 * top and the list of employees both read that one result. The order and pause lists fetch their
 * own pages instead. Every filter change goes through a handler that sets the affected page
 * numbers back to 1 together with the filter.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, Figures, PageTools, Select, Skeleton, Stat, TabPanel, Tabs } from '@/core/ui'
import { DELIVERY_PLATFORM_INFO, DELIVERY_PLATFORM_ORDER } from '../orders/platforms'
import { formatMinutes, formatSeconds } from './formats'
import { OrderTimes } from './OrderTimes'
import { Pauses } from './Pauses'
import { People } from './People'
import { lastDays, type Period, useTimesSummary } from './useDeliveryReports'

/**
 * Each name doubles as a text key under deliveryReports, and the number goes to lastDays
 * unchanged.
 */
const QUICK = [
  ['today', 1],
  ['sevenDays', 7],
  ['thirtyDays', 30],
] as const
/**
 * These values tie three places together: the tab buttons, the TabPanel values below and the text
 * keys under deliveryReports.tabs. Renaming one here means renaming it there too.
 */
const LISTS = ['czasy', 'pracownicy', 'pauzy'] as const

/** The reports know one of the platforms by a shorter name. */
const nameInReports = (platform: string) => (platform === 'bolt_food' ? 'bolt' : platform)

function Summary({ summary }: { summary: ReturnType<typeof useTimesSummary> }) {
  const { t } = useLanguage()
  const { data, isLoading } = summary
  // Swaps only the figure for a skeleton, so the labels stay in place during loading. The notes
  // are held back separately by !isLoading; otherwise they would claim a count of 0 before the
  // data is there.
  const later = (value: string | number) => (isLoading ? <Skeleton className="w-24" /> : value)
  return (
    <Figures lead>
      <Stat
        hero
        label={t('deliveryReports.averageWait')}
        value={<span className="whitespace-nowrap">{later(formatSeconds(data?.sredni_czas_przyjecia_sek))}</span>}
        note={!isLoading && t('deliveryReports.median', { time: formatSeconds(data?.mediana_przyjecia_sek) })}
      />
      <Stat
        label={t('deliveryReports.orders')}
        value={later(data?.zamowien ?? '—')}
        note={!isLoading && t('deliveryReports.accepted', { count: data?.przyjetych ?? 0 })}
      />
      <Stat
        label={t('deliveryReports.longestWait')}
        value={later(formatSeconds(data?.najdluzsze_przyjecie_sek))}
        note={!isLoading && t('deliveryReports.sinceArrival')}
      />
      <Stat
        label={t('deliveryReports.averageMaking')}
        value={later(formatMinutes(data?.sredni_czas_realizacji_min))}
        note={!isLoading && t('deliveryReports.measured', { count: data?.z_pomiarem_realizacji ?? 0 })}
      />
    </Figures>
  )
}

/** How long the platforms' orders wait, who answers them, and when the branch takes none. */
export default function DeliveryReportsTab() {
  const { t } = useLanguage()
  // Passed as a function so that lastDays runs for the first render only, not on each one.
  const [period, setPeriod] = useState(() => lastDays(30))
  const [platform, setPlatform] = useState('all')
  const [list, setList] = useState<(typeof LISTS)[number]>('czasy')
  const [ordersPage, setOrdersPage] = useState(1)
  const [pausesPage, setPausesPage] = useState(1)
  const summary = useTimesSummary(period, platform)
  // Both lists depend on the period, so both go back to page 1. Someone on page 7 of thirty days
  // who picks today could otherwise land past the last page and see an empty list.
  const change = (next: Period) => {
    setPeriod(next)
    setOrdersPage(1)
    setPausesPage(1)
  }
  return (
    <div className="k-station__sheet">
      <PageTools
        className="!mb-6"
        period={{
          value: period.from && period.to ? { from: period.from, to: period.to } : null,
          // An empty choice from the picker is ignored, so the previous period stays in force.
          onValueChange: (days) => days && change(days),
        }}
        filters={
          <>
            {QUICK.map(([name, days]) => (
              <Button key={name} onClick={() => change(lastDays(days))}>
                {t(`deliveryReports.${name}`)}
              </Button>
            ))}
            <Select
              aria-label={t('deliveryReports.platform')}
              value={platform}
              onValueChange={(chosen) => {
                setPlatform(chosen)
                // Only the orders start over: the pauses are not filtered by platform, so their
                // page remains valid.
                setOrdersPage(1)
              }}
              options={[
                { value: 'all', label: t('deliveryReports.allPlatforms') },
                ...DELIVERY_PLATFORM_ORDER.map((source) => ({
                  value: nameInReports(source),
                  label: DELIVERY_PLATFORM_INFO[source].name,
                  colour: DELIVERY_PLATFORM_INFO[source].colour,
                })),
              ]}
            />
          </>
        }
      />
      <div className="max-lg:[&_.k-stat--hero]:basis-full max-lg:[&>.k-figures]:flex-wrap max-lg:[&>.k-figures]:justify-start">
        <Summary summary={summary} />
      </div>
      <Tabs
        className="!mt-6 !mb-2"
        aria-label={t('deliveryReports.reports')}
        value={list}
        onValueChange={setList}
        tabs={LISTS.map((value) => ({ value, label: t(`deliveryReports.tabs.${value}`) }))}
      >
        <TabPanel value="czasy">
          <OrderTimes period={period} platform={platform} page={ordersPage} onPage={setOrdersPage} />
        </TabPanel>
        <TabPanel value="pracownicy">
          <People summary={summary} />
        </TabPanel>
        <TabPanel value="pauzy">
          <Pauses period={period} page={pausesPage} onPage={setPausesPage} />
        </TabPanel>
      </Tabs>
    </div>
  )
}
