import { createContext, type ReactNode, use, useCallback, useLayoutEffect, useMemo, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, useSettledPress } from '@/core/ui'

/** The strips that call somebody to a till. They share one place: the first one that has something to say covers the others. */
const strips = ['guests', 'notices', 'delivery'] as const
type Strip = (typeof strips)[number]

interface Matters {
  /** what the strip shows */
  shown: string
  /** how many wait in it that it does not tell of */
  hidden: number
  /** how many wait in it in all */
  count: number
}

interface Band {
  report: (strip: Strip, matters: Matters | null) => void
  /** how many more wait than the strip on top tells of */
  more: number
  dropMistaken: ReturnType<typeof useSettledPress>['dropMistaken']
}

const BandContext = createContext<Band | null>(null)

/** Knows what stands in the place and what waits below, so that no press acts on what has just come up there. */
export function TopBand({ children }: { children: ReactNode }) {
  const [matters, setMatters] = useState<Partial<Record<Strip, Matters | null>>>({})
  const report = useCallback<Band['report']>((strip, now) => setMatters((known) => ({ ...known, [strip]: now })), [])
  const [top, ...covered] = strips.flatMap((strip) => matters[strip] ?? [])
  const more = (top?.hidden ?? 0) + covered.reduce((sum, { count }) => sum + count, 0)
  const { dropMistaken } = useSettledPress(top ? [top.shown] : [])
  const band = useMemo(() => ({ report, more, dropMistaken }), [report, more, dropMistaken])
  return <BandContext value={band}>{children}</BandContext>
}

/** For a strip of the place: what it shows, if anything, out of how many matters. `isWhole`: it tells of all at once. */
export function useStrip(strip: Strip, shown: string | undefined, count: number, isWhole = false) {
  const band = use(BandContext)
  if (!band) throw new Error('useStrip must be used within TopBand')
  const { report, more, dropMistaken } = band
  useLayoutEffect(() => {
    if (shown === undefined) return
    report(strip, { shown, count, hidden: isWhole ? 0 : count - 1 })
    return () => report(strip, null)
  }, [strip, shown, count, isWhole, report])
  return { more, dropMistaken }
}

/** How many more wait below or after what is shown. */
export function MoreWait({ count }: { count: number }) {
  const { t } = useLanguage()
  return (
    count > 0 && (
      <Badge className="self-center px-2 whitespace-nowrap">
        <span aria-hidden className="md:hidden">
          +{count}
        </span>
        <span className="max-md:sr-only">{t('orderNotices.more', { count })}</span>
      </Badge>
    )
  )
}
