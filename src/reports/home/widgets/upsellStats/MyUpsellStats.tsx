/*
 * Sets the user's own sales in three periods against a threshold in percent. ProgressRow draws
 * each period as a bar, and Verdict puts the last 7 days into words above them. The 30 days decide
 * what surrounds the bars: a main above 0 brings the verdict, a main of 0 a note below instead.
 */
import { TriangleAlert } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { cx, formatNumber, Goal } from '@/core/ui'
import { formatPercent, formatTenths } from '../../../shared/percent'
import { upsellLevel, upsellPercent } from '../../../shared/upselling'
import { LEVELS } from './levels'
import type { OwnUpselling } from './upselling'

/** How the user himself does today, in the last 7 and in the last 30 days, against what is expected. */
export function MyUpsellStats({ own, threshold }: { own: OwnUpselling; threshold: number }) {
  const { t } = useLanguage()
  const { main_today, upsell_today, main_7d, upsell_7d, main_30d, upsell_30d } = own
  return (
    <>
      {main_30d > 0 && <Verdict main={main_7d} upsell={upsell_7d} threshold={threshold} />}
      <div className="grid gap-1.5 text-sm">
        <ProgressRow
          label={t('dashboard.upsell.today')}
          main={main_today}
          upsell={upsell_today}
          threshold={threshold}
        />
        <ProgressRow
          label={t('dashboard.upsell.last', { count: 7 })}
          main={main_7d}
          upsell={upsell_7d}
          threshold={threshold}
        />
        <ProgressRow
          label={t('dashboard.upsell.last', { count: 30 })}
          main={main_30d}
          upsell={upsell_30d}
          threshold={threshold}
        />
      </div>
      {main_30d === 0 && <p className="k-soft text-sm">{t('dashboard.upsell.noOrders')}</p>}
    </>
  )
}

/**
 * Two counts and a threshold in percent, from which both the verdict and a bar are worked out. The
 * share is taken of main, so that is the count to check for 0.
 */
interface Sold {
  main: number
  upsell: number
  threshold: number
}

function Verdict({ main, upsell, threshold }: Sold) {
  const { t } = useLanguage()
  // Verdict is drawn only when main of the 30 days is above 0, so a 0 here means that just the
  // last week had nothing.
  if (main === 0)
    return (
      <p className="mb-2 flex items-center gap-2 text-sm text-soft">
        <TriangleAlert aria-hidden className="size-4 flex-none" />
        {t('dashboard.upsell.noRecentData')}
      </p>
    )
  // With 12 of 40 the share is 30, so a threshold of 35 leaves 5 lacking; above the threshold that
  // difference is negative.
  const share = upsellPercent(upsell, main)
  const level = upsellLevel(share, threshold)
  // The level picks the look here and the text below, so a new level needs both an entry in LEVELS
  // and a text under verdicts.
  const { Icon, colour } = LEVELS[level]
  return (
    <p className={cx('mb-2 flex items-center gap-2 text-sm font-semibold', colour)}>
      <Icon aria-hidden className="size-4 flex-none" />
      {t(`dashboard.upsell.verdicts.${level}`, {
        share: formatPercent(share),
        goal: formatNumber(threshold),
        lacks: formatTenths(threshold - share),
      })}
    </p>
  )
}

function ProgressRow({ label, main, upsell, threshold }: Sold & { label: string }) {
  // This is worked out even when main is 0. The tone is then left out, so that a period without
  // sales does not look like a poor one.
  const share = upsellPercent(upsell, main)
  return (
    <Goal
      label={label}
      value={share}
      goal={threshold}
      tone={main > 0 ? LEVELS[upsellLevel(share, threshold)].tone : undefined}
      text={
        <>
          {upsell} / {main} <b>{formatPercent(share)}</b>
        </>
      }
    />
  )
}
