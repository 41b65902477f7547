/*
 * Lets an employee register coming or leaving by scanning the branch's tag. From the clock, the
 * current time and the user's choice it works out which entry the next scan closes, if any; the
 * title, the texts and the request all follow from that. useTagScan is given verify, which settles
 * the position, and handleTagScanned, which checks the tag, confirms the person where required and
 * registers. The position passes between the two through a ref, and the outcome is kept in done
 * for the success text.
 */
import { Check, Nfc, SmartphoneNfc, X } from 'lucide-react'
import { type ReactNode, useEffect, useRef, useState } from 'react'
import { useNavigate } from 'react-router'
import { warsawClock } from '@/core/dates'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Badge, Banner, Button, Facts, More, notify, Section, useNow } from '@/core/ui'
import { workedMinutes } from '../hoursOf'
import { useTagScan } from '../scanner/useTagScan'
import { confirmPresence } from './confirmPresence'
import { dayOf, Face, timeOf } from './Face'
import { NoTags } from './NoTags'
import { PositionCheck } from './PositionCheck'
import { useBranchPosition } from './useBranchPosition'
import { type TimeClock, useRegisterWorkTime } from './useTimeClock'

const MINUTE_MS = 60_000
/** Whoever came longer ago has forgotten to register leaving. */
const LONGEST_SHIFT_MINUTES = 14 * 60

/**
 * Both tables and say below are keyed by the scan's state, so a new state needs an entry in each
 * of them.
 */
const icons = { idle: Nfc, scanning: SmartphoneNfc, taken: SmartphoneNfc, success: Check, error: X }
const tones = { idle: undefined, scanning: undefined, taken: undefined, success: 'good', error: 'wrong' }

/** The disc that reads the branch's tag, and all that it depends on. */
export function Punch({
  clock,
  branchId,
  user,
  next,
  children,
}: {
  clock: TimeClock
  branchId: string
  user: { id: string; organizationId: string; name: string }
  /** The page that follows a registration; null to stay. */
  next: string | null
  /** The choice of the branch. */
  children: ReactNode
}) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const place = useBranchPosition(branchId, clock)
  const register = useRegisterWorkTime(user)
  // Null means that the user has not chosen, and the length of the open shift decides.
  const [chosen, choose] = useState<'end' | 'begin' | null>(null)
  // Kept apart from the derived action, which may already point to the next registration when the
  // success text is drawn.
  const [done, setDone] = useState<{ action: 'in' | 'out'; text: string }>({ action: 'in', text: '' })
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined)
  // Whoever leaves the page before the delay is over must not be moved on by the timer afterwards.
  useEffect(() => () => clearTimeout(leaving.current), [])

  // after midnight it is still the evening's shift that ends
  const now = new Date(warsawClock(useNow(MINUTE_MS))).toISOString()
  // The limit is strict: a shift of 840 minutes or more no longer counts as running. One begun at
  // 17:30 is at 420 minutes by 00:30 and still on; one begun at 09:00 is at 930 and taken as
  // forgotten.
  const isOn = clock.left_open_since !== null && workedMinutes(clock.left_open_since, now) < LONGEST_SHIFT_MINUTES
  // An entry of today rules out ending yesterday's here. Without one, the user's choice goes
  // before the default.
  const endsNight = !clock.entry_id && (chosen ?? (isOn ? 'end' : 'begin')) === 'end'
  const nightEntry = endsNight ? clock.left_open_id : null
  // The id of the entry to close, or null to begin a new one. Yesterday's entry comes first if it
  // is to be ended, then today's while it has no clock_out. If today's is already closed, the next
  // scan begins another.
  const closes = nightEntry ?? (clock.clock_out ? null : clock.entry_id)
  const action = closes ? 'out' : 'in'

  /** what the scan found out on its way to the tag */
  const position = useRef(place.position)
  // Resolves to false only if the location is required and could not be found. How far away the
  // user is does not matter here; isFar blocks the button for that.
  const verify = async () => {
    if (!clock.requires_location) return true
    if (!place.position) notify.info(t('nfcClock.place.verifying'))
    // A position already known is used again. The ref is needed because handleTagScanned may
    // belong to a render from before the measurement and would not see the new state.
    position.current = place.position ?? (await place.verifyLocation())
    return position.current !== null
  }
  // The order spares the user needless steps: a foreign tag is turned down before a finger or face
  // is asked for, and nothing is registered unless the presence was confirmed.
  const handleTagScanned = async (tag: string) => {
    if (!clock.tags.includes(tag)) throw new Error(t('nfcScanner.foreign'))
    if (clock.requires_biometrics) await confirmPresence(user)
    const at = await register
      .mutateAsync({ branchId, tag, closes, position: position.current })
      .catch((error: { code?: string; message: string }) => {
        // P0001 is PostgreSQL's code for an exception raised by a database function. Its message
        // is already written for the user and is shown as it is; other failures get a general
        // introduction.
        const isSaid = error.code === 'P0001'
        throw new Error(isSaid ? error.message : `${t('nfcClock.failed')}: ${failureText(error)}`)
      })
    // An entry just begun has no clock_out yet, so the time of coming is shown; after leaving it
    // is the time of leaving.
    const moment = at.clock_out ?? at.clock_in
    const text = t('nfcClock.doneAt', { day: dayOf(moment), time: timeOf(moment) })
    setDone({ action, text })
    // The choice was meant for this scan only; the next one starts from the default again.
    choose(null)
    notify.success(`✅ ${t(`nfcClock.${action}.done`)} ${text}`)
    // The two seconds leave time to read the confirmation.
    if (next) leaving.current = setTimeout(() => void navigate(next), 2000)
  }
  const { isSupported, state, problem, scan, cancel } = useTagScan({ verify, take: handleTagScanned })

  const hasTags = clock.tags.length > 0
  // An unmeasured distance does not block the button, since verify measures during the scan.
  const isFar = clock.requires_location && place.metres !== null && !place.isNear
  const Icon = icons[state]
  const say = {
    idle: (
      <>
        <h2>{t(`nfcClock.${action}.title`)}</h2>
        <p>{t(isFar ? 'nfcClock.place.far' : `nfcClock.${action}.text`)}</p>
        <Badge>{t(`components.nfcClockPage.${action === 'in' ? 'nextActionCheckIn' : 'nextActionCheckOut'}`)}</Badge>
      </>
    ),
    scanning: (
      <>
        <h2>{t('nfcScanner.waiting')}</h2>
        <Button onClick={cancel}>{t('common.cancel')}</Button>
      </>
    ),
    taken: <h2>{t('nfcClock.processing')}</h2>,
    success: (
      <>
        <h2>{t(`nfcClock.${done.action}.done`)}</h2>
        <p>{done.text}</p>
      </>
    ),
    error: <h2>{problem}</h2>,
  }
  const unsupported = (
    <>
      <h2>{t('nfcScanner.unavailable')}</h2>
      <p>{t('nfcScanner.unavailableText')}</p>
    </>
  )
  // When yesterday's shift is to be ended, Face gets a copy of the clock with that shift's
  // beginning and no end, so that it shows the shift which the scan will close rather than today's
  // empty entry.
  return (
    <div className="k-punch">
      <Face
        clock={nightEntry ? { ...clock, clock_in: clock.left_open_since, clock_out: null } : clock}
        name={user.name}
      />
      {state === 'idle' ? (
        <button
          type="button"
          className="k-disc"
          disabled={!isSupported || !hasTags || isFar}
          onClick={() => void scan()}
        >
          <Icon aria-hidden />
          {t('nfcScanner.scan')}
        </button>
      ) : (
        <div className="k-disc" data-tone={tones[state]} aria-busy={state === 'scanning' || state === 'taken'}>
          <Icon aria-hidden />
        </div>
      )}
      <section className="k-punch__say" aria-live="polite">
        {isSupported ? say[state] : unsupported}
      </section>
      {clock.left_open_since && !clock.entry_id && (
        <Banner
          tone="wait"
          action={
            <Button onClick={() => choose(endsNight ? 'begin' : 'end')}>
              {t(`nfcClock.${endsNight ? 'startNew' : 'endIt'}`)}
            </Button>
          }
        >
          {t('nfcClock.leftOpen', { time: timeOf(clock.left_open_since) })}
        </Banner>
      )}
      {children}
      {!hasTags && <NoTags branchId={branchId} />}
      {clock.requires_location && <PositionCheck clock={clock} place={place} />}
      <Section title={t('nfcClock.information')}>
        <Facts
          facts={[
            [t('nfcClock.employee'), user.name],
            [t('nfcClock.payment'), t(`nfcClock.${clock.payment_type === 'hourly' ? 'hourly' : 'monthly'}`)],
          ]}
        />
      </Section>
      <More title={t('nfcScanner.instructions')}>
        <ol className="list-decimal pl-5 text-sm text-soft">
          {(['begin', 'hold', 'wait', 'confirm'] as const).map((step) => (
            <li key={step}>{t(`nfcScanner.steps.${step}`)}</li>
          ))}
        </ol>
      </More>
    </div>
  )
}
