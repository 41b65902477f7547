import { ArrowRight, Check } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { afterPage } from '@/core/routes'
import { type TextIn, useLanguage } from '@/core/texts'
import { Banner, Button } from '@/core/ui'
import { alertsKey, degrees, nameOf, rangeOf, readingsOf } from './alertWords'
import { type TemperatureAlert, useTemperatureAlerts } from './useTemperatureAlerts'

const AlertDialogs = afterPage(
  async () => (await import('./AlertDialogs')).default,
  ({ shown }) => shown !== undefined,
)

/** On screen: all alerts, the one that is being dealt with, or no dialog. */
export type Shown = 'list' | TemperatureAlert | null

/** In the words of `inWords`; on a phone without the branch and the range, which its dialog tells. */
function OneAlert({ alert, range }: { alert: TemperatureAlert; range: string }) {
  const [device, reading] = [nameOf(alert), degrees(alert.temperature)]
  return (
    <>
      {device}
      <span className="max-md:sr-only"> ({alert.branch_name})</span>: {reading}
      <span className="max-md:sr-only"> ({rangeOf(alert, range)})</span>
    </>
  )
}

/** Tells of temperatures out of range until somebody has dealt with them. */
export function HaccpAlertBanner() {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { alerts, count, acknowledgeAlert } = useTemperatureAlerts()
  const [shown, setShown] = useState<Shown | undefined>()
  const [first] = alerts
  // a colleague has settled them all: the next alert opens no list by itself
  if (!first && shown === 'list') setShown(null)
  const text = (key: TextIn<'haccp.haccpAlertBanner'>) => t(`haccp.haccpAlertBanner.${key}`)
  const isOne = count === 1
  return (
    <>
      {first && (
        <Banner
          tone="wrong"
          className="k-topline"
          action={
            <>
              <Button icon={ArrowRight} onClick={() => (isOne ? navigate(readingsOf(first)) : setShown('list'))}>
                {text('check')}
              </Button>
              <Button
                icon={Check}
                disabled={acknowledgeAlert.isPending}
                onClick={() => setShown(isOne ? first : 'list')}
              >
                {text('acknowledge')}
              </Button>
            </>
          }
        >
          {/* a phone has room for what is wrong, and not for what its colour says */}
          <span className="max-md:sr-only">{text(isOne ? 'alertPrefix' : 'warningPrefix')} </span>
          {isOne ? <OneAlert alert={first} range={text('range')} /> : `${count} ${text(alertsKey(count))}`}
        </Banner>
      )}
      {/* somebody may be writing about an alert that a colleague settles meanwhile */}
      {(first || shown !== undefined) && (
        <AlertDialogs alerts={alerts} count={count} acknowledge={acknowledgeAlert} shown={shown} onShow={setShown} />
      )}
    </>
  )
}
