import { useEffect } from 'react'

/** What rooms do on whatever page somebody is, such as sending what waits on the device: each in a file of this name. */
const works = Object.values(import.meta.glob<() => void>('/src/**/onEveryPage.ts', { import: 'default' }))

/** The page itself comes first. */
const BEGINS_AFTER_MS = 3000

export function useWorkOfRooms(): void {
  useEffect(() => {
    const begin = async () => {
      for (const load of works) (await load().catch(() => undefined))?.()
    }
    const timer = setTimeout(() => void begin(), BEGINS_AFTER_MS)
    return () => clearTimeout(timer)
  }, [])
}
