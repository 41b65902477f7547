/*
 * Lays out the written instructions of guide.ts: the opening, a block for each platform and the
 * closing. Running text goes through inBold, which handles the double asterisks, while titles,
 * labels, values and notes are printed as they are. A platform marked withBridge gets the list of
 * bridge settings under its steps.
 */
import { inBold, useLanguage } from '@/core/texts'
import { Badge, More } from '@/core/ui'
import { guide, UBER_EATS_BRIDGE_GUIDE } from './guide'

/** How platforms are attached to a location, in the aggregator's own console. */
export function PlatformGuide() {
  const { t } = useLanguage()
  return (
    <More title={t('operator.delivery.guide')} late className="mt-8">
      <div className="grid max-w-3xl gap-4 text-sm">
        <p>{inBold(guide.opening)}</p>
        {guide.platforms.map(({ title, steps, withBridge }) => (
          <section key={title}>
            <h3>{title}</h3>
            <ul className="mt-1 list-disc pl-5">
              {steps.map((step) => (
                <li key={step}>{inBold(step)}</li>
              ))}
            </ul>
            {withBridge && <Bridge />}
          </section>
        ))}
        <p>{inBold(guide.closing)}</p>
      </div>
    </More>
  )
}

/**
 * The first character of a value picks the badge's tone: ☑, ☐ and — keep the default, and anything
 * else, such as "Polski", gets the waiting tone. A leading space would therefore change the tone.
 */
const Bridge = () => (
  <div className="mt-3 rounded-md bg-paper p-4">
    <h4>{guide.bridgeTitle}</h4>
    {UBER_EATS_BRIDGE_GUIDE.map(({ title, rows }) => (
      <section key={title} className="mt-3">
        <h5 className="text-xs font-semibold uppercase text-soft">{title}</h5>
        <dl>
          {rows.map(({ label, value, note }) => (
            <div key={label} className="border-t border-line py-1.5">
              <dt className="inline">{label} →</dt>{' '}
              <dd className="inline">
                <Badge tone={/^[☑☐—]/.test(value) ? undefined : 'wait'} icon={null}>
                  {value}
                </Badge>
              </dd>
              {note && <p className="text-soft">{note}</p>}
            </div>
          ))}
        </dl>
      </section>
    ))}
    <p className="mt-3">{inBold(guide.bridgeEnd)}</p>
  </div>
)
