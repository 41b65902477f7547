import { useEffect } from 'react'
import { readVersionFile } from '@/core/version'

const [LOOK_MS, DAY_MS, NIGHT] = [10 * 60_000, 20 * 3600_000, 4]

/** A screen that hangs for weeks begins anew each night, with the newest version, once the server answers. */
export function useNightlyRenewal(): void {
  useEffect(() => {
    const since = performance.now()
    const timer = setInterval(() => {
      if (new Date().getHours() !== NIGHT || performance.now() - since < DAY_MS) return
      void readVersionFile().then((version) => version && window.location.reload())
    }, LOOK_MS)
    return () => clearInterval(timer)
  }, [])
}
