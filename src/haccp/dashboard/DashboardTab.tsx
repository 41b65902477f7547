/*
 * Shows a branch's day from three sources: the counts of the registers, the temperature curves of
 * its devices, and the areas not yet checked. The tab loads them once and passes them down, so
 * that `Today` and `Registers` speak of the same numbers. Both drawers belong to the tab: a button
 * further down calls `onEnter` or `onAnswer`, which sets the tab's state, and closing a drawer
 * sets it back to null. Links into a register go through `useOpenRegister` instead and need no
 * state here.
 */
import { useState } from 'react'
import { writeDay } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { type TextKey, useLanguage } from '@/core/texts'
import { Badge, Button, formatNumber, Loaded, Matter, Matters, Row, Rows, Section } from '@/core/ui'
import { useUncheckedAreas } from '../cleanliness/useCleanlinessRecords'
import { ActionDrawer, type Unanswered } from '../temperature/ActionDrawer'
import { type Measured, ReadingDrawer } from '../temperature/ReadingDrawer'
import { DayTemperatures } from '../temperature/DayTemperatures'
import { isDue } from '../temperature/degrees'
import { OpenAlerts } from '../temperature/OpenAlerts'
import { type DeviceCurve, useDayCurves } from '../temperature/useCurves'
import { useOpenRegister } from '../page/opening'
import type { RegisterName } from '../page/registers'
import { type HaccpDashboardStats, useDashboardStats } from './useDashboardStats'

/** A branch's food safety today: what is wrong or waits, the last day's temperatures, and what the registers hold. */
export default function DashboardTab({ branchId }: { branchId: string }) {
  const stats = useDashboardStats(branchId)
  const { data: curves } = useDayCurves(branchId)
  const unchecked = useUncheckedAreas(branchId)
  // Null keeps the drawer closed. An object opens it, and its `deviceId` may itself be null when
  // no single device is meant.
  const [reading, enter] = useState<Measured | null>(null)
  const [alert, answer] = useState<Unanswered | null>(null)
  // Until the curves have arrived the list is empty, and `Today` then shows the device check
  // neither as waiting nor as done.
  const devices = curves?.devices ?? []
  return (
    <>
      <div className="k-haccp">
        <DayTemperatures branchId={branchId} onEnter={(deviceId) => enter({ deviceId })} />
        <div>
          <Loaded from={stats}>
            {(counts) => (
              <>
                <Today
                  counts={counts}
                  unchecked={unchecked}
                  devices={devices}
                  onEnter={(deviceId) => enter({ deviceId })}
                  onAnswer={answer}
                />
                <Registers counts={counts} devices={devices} />
              </>
            )}
          </Loaded>
        </div>
      </div>
      <ReadingDrawer branchId={branchId} opened={reading} onClose={() => enter(null)} />
      <ActionDrawer branchId={branchId} opened={alert} onClose={() => answer(null)} />
    </>
  )
}

/**
 * Sorts the day's checks into matters that wait and rows that are done, so that the check of
 * devices or of cleanliness appears in one of the two places at most. Unread alerts make one
 * matter: if some are critical it counts those alone and takes the stronger tone, otherwise it
 * counts all unread ones. Long lists of names are shortened, so five names become the first two
 * and the number 3.
 */
function Today({
  counts: { alerts, cleanliness, deliveries },
  unchecked,
  devices,
  onEnter,
  onAnswer,
}: {
  counts: HaccpDashboardStats
  /** The areas without a check today; null while that is not known. */
  unchecked: string[] | null
  devices: DeviceCurve[]
  /**
   * Null asks for the drawer without a chosen device, as when several are still unmeasured.
   */
  onEnter: (deviceId: string | null) => void
  onAnswer: (unanswered: Unanswered) => void
}) {
  const { t, count } = useLanguage()
  // Without this right the reminder about unmeasured devices still shows, but without its button.
  const { canCreate } = useModulePermissions('haccp')
  const openRegister = useOpenRegister()
  const openCleanliness = () => openRegister('cleanliness')
  // With one device left the button opens the drawer on that device; with more it passes null,
  // since the choice is then open.
  const unmeasured = devices.filter(({ last_time }) => isDue(last_time))
  // Needs both a check today and a known, empty list of unchecked areas. While the list is null
  // this is false, and the matter below is hidden as well, so nothing is claimed before the answer
  // is there. An empty list with 0 checks, as in a branch without areas, is not clean either and
  // leads to the text that nothing was checked today.
  const isClean = cleanliness.today > 0 && unchecked?.length === 0
  // two by name, the others by number
  const namesOf = (names: string[]) =>
    names.slice(0, 2).join(', ') + (names.length > 2 ? ` ${t('haccp.andOthers')} ${names.length - 2}` : '')
  const done = <Badge>{t('haccp.done')}</Badge>
  return (
    <Section title={t('haccp.todayHACCPTasks')}>
      <Matters>
        <OpenAlerts devices={devices} onAnswer={onAnswer} />
        {alerts.unread > 0 && (
          <Matter
            tone={alerts.critical > 0 ? 'wrong' : 'wait'}
            title={
              alerts.critical > 0
                ? count(alerts.critical, 'haccp.criticalAlertsCount')
                : count(alerts.unread, 'haccp.unreadAlertsCount')
            }
            action={<Button onClick={() => openRegister('alerts')}>{t('haccp.goToAlerts')}</Button>}
          >
            {t('haccp.inWholeCompany')}
          </Matter>
        )}
        {unmeasured.length > 0 && (
          <Matter
            title={t('haccp.temperatureDeviceCheck')}
            action={
              canCreate && (
                <Button onClick={() => onEnter(unmeasured.length === 1 ? unmeasured[0]!.device_id : null)}>
                  {t('haccp.enter')}
                </Button>
              )
            }
          >
            {t('haccp.notMeasuredToday', { names: namesOf(unmeasured.map(({ name }) => name)) })}
          </Matter>
        )}
        {unchecked && !isClean && (
          <Matter
            title={t('haccp.cleanlinessCheck')}
            action={<Button onClick={openCleanliness}>{t('haccp.check')}</Button>}
          >
            {unchecked.length > 0
              ? t('haccp.areasNotChecked', { names: namesOf(unchecked) })
              : t('haccp.notCheckedToday')}
          </Matter>
        )}
      </Matters>
      <Rows className="not-first:mt-3">
        {devices.length > 0 && unmeasured.length === 0 && (
          <Row title={t('haccp.temperatureDeviceCheck')} value={done} />
        )}
        {isClean && <Row title={t('haccp.cleanlinessCheck')} value={done} onOpen={openCleanliness} />}
        <Row
          title={t('haccp.deliveryCheck')}
          value={deliveries.today > 0 ? count(deliveries.today, 'haccp.deliveriesAccepted') : t('haccp.noDeliveries')}
          onOpen={() => openRegister('delivery')}
        />
      </Rows>
    </Section>
  )
}

/**
 * One row of the register list. The texts may be false so that a condition can stand directly
 * before its text, as in `count > 0 && text`.
 */
type Line = {
  register: RegisterName
  /**
   * The place within the register to open; it tells apart the two lines that both lead to
   * `documents`.
   */
  part?: string
  title: TextKey
  value: string
  note?: string | false
  /** What is wrong or waits, in place of the value. */
  wrong?: string | false
  /**
   * Has the milder tone, and is shown only where `wrong` holds nothing.
   */
  waits?: string | false
}

/**
 * Lists the registers with one figure each. The lines are first built as plain data and then drawn
 * by one loop, so a new register needs only a new entry in `lines`, in the place where it should
 * appear.
 */
function Registers({ counts, devices }: { counts: HaccpDashboardStats; devices: DeviceCurve[] }) {
  const { t, count, locale } = useLanguage()
  const openRegister = useOpenRegister()
  const { temperature, deliveries, correctiveActions, expiringDocuments, nextDDD, alerts, waste } = counts
  // what was done about an alert stands already, but the device may still be too warm
  const isInRange = temperature.activeAlerts === 0 && devices.every(({ out_since }) => out_since === null)
  // `value` is written as if all were well, for example that all documents are valid, because a
  // count above 0 puts `wrong` or `waits` in its place. With 5 deliveries today and 2 of them
  // rejected, the row shows a badge for the 2, and the note about no rejections falls away. Titles
  // must differ between lines, since they serve as the keys of the rows; `register` could not, as
  // `documents` occurs twice.
  const lines: Line[] = [
    {
      register: 'temperature',
      title: 'haccp.temperature',
      value: count(temperature.todayReadings, 'haccp.readingsToday'),
      note: temperature.todayReadings > 0 && isInRange && t('haccp.allOk'),
      wrong: temperature.activeAlerts > 0 && count(temperature.activeAlerts, 'haccp.alerts'),
    },
    {
      register: 'delivery',
      title: 'haccp.tabDelivery',
      value: count(deliveries.today - deliveries.rejected, 'haccp.acceptedToday'),
      note: deliveries.today > 0 && deliveries.rejected === 0 && t('haccp.noRejections'),
      wrong: deliveries.rejected > 0 && count(deliveries.rejected, 'haccp.rejected'),
    },
    {
      register: 'cleanliness',
      title: 'haccp.cleanlinessGHP',
      value: count(counts.cleanliness.today, 'haccp.checksToday'),
      note: t('haccp.daily'),
    },
    { register: 'thermal', title: 'haccp.tabThermal', value: count(counts.thermal.today, 'haccp.processesToday') },
    { register: 'cooling', title: 'haccp.tabCooling', value: count(counts.cooling.today, 'haccp.processesToday') },
    {
      register: 'waste',
      title: 'haccp.tabWaste',
      value: t('haccp.thisWeek', { weight: formatNumber(waste.weekTotal) }),
    },
    {
      register: 'ddd',
      title: 'haccp.tabDDD',
      value: nextDDD
        ? t('haccp.nextCheck', { day: writeDay(nextDDD, locale, { year: false }) })
        : t('haccp.noScheduledChecks'),
    },
    {
      register: 'documents',
      title: 'haccp.tabDocuments',
      value: t('haccp.allValid'),
      note: expiringDocuments > 0 && t('haccp.documentsToRenew'),
      waits: expiringDocuments > 0 && count(expiringDocuments, 'haccp.documentsCount'),
    },
    {
      register: 'documents',
      part: 'actions',
      title: 'haccp.correctiveActions',
      value: t('haccp.none'),
      waits: correctiveActions.open > 0 && count(correctiveActions.open, 'haccp.openCount'),
    },
    {
      register: 'alerts',
      title: 'haccp.tabAlerts',
      value: t('haccp.none'),
      waits: alerts.unread > 0 && count(alerts.unread, 'haccp.unread'),
    },
  ]
  return (
    <Section title={t('haccp.registers')}>
      <Rows>
        {lines.map(({ register, part, title, value, note, wrong, waits }) => {
          // What is wrong goes before what waits, and the tone of the badge follows the same
          // order.
          const due = wrong || waits
          return (
            <Row
              key={title}
              title={t(title)}
              note={note}
              value={due ? <Badge tone={wrong ? 'wrong' : 'wait'}>{due}</Badge> : value}
              onOpen={() => openRegister(register, part)}
            />
          )
        })}
      </Rows>
    </Section>
  )
}
