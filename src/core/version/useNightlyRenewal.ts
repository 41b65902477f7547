import { useEffect } from 'react'
import { APP_BUILD_ID } from '@/core/build'
import { formatClock } from '@/core/dates'
import { readVersionFile } from './useNewWebVersion'

const [LOOK_MS, DAY_MS, NIGHT] = [10 * 60_000, 20 * 3600_000, '04:'] as const

/**
 * A screen that hangs for weeks begins anew at night, with the newest version, once the server answers. One that sounds only
 * after a touch does so just for another version.
 */
export function useNightlyRenewal(when: 'always' | 'another version' = 'always'): void {
  useEffect(() => {
    const since = performance.now()
    const timer = setInterval(() => {
      if (!formatClock(Date.now()).startsWith(NIGHT) || performance.now() - since < DAY_MS) return
      void readVersionFile().then((served) => {
        if (served && (when === 'always' || served.version !== APP_BUILD_ID)) window.location.reload()
      })
    }, LOOK_MS)
    return () => clearInterval(timer)
  }, [when])
}
