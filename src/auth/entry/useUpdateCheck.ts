import { useState } from 'react'
import { notify } from '@/core/ui'
import { useServiceWorkerUpdate } from '@/core/updates'

const PATIENCE_MS = 3000
const HEAD_START_MS = 1000

const wait = (ms: number) => new Promise<void>((resolve) => setTimeout(resolve, ms))

/** Whoever signs in shall work with the newest version; nobody waits long for the question. */
export function useUpdateCheck() {
  const { checkForUpdate, applyUpdate } = useServiceWorkerUpdate()
  const [isCheckingUpdate, setIsCheckingUpdate] = useState(false)

  async function letUpdateIn(): Promise<void> {
    // an answer that comes at once is not worth a word
    const late = setTimeout(() => setIsCheckingUpdate(true), 200)
    const isWaiting = await Promise.race([checkForUpdate().catch(() => false), wait(PATIENCE_MS)])
    clearTimeout(late)
    setIsCheckingUpdate(false)
    if (!isWaiting) return
    if (!(await applyUpdate())) return
    notify.info('Wykryto nową wersję aplikacji, odświeżam...')
    await wait(HEAD_START_MS)
  }
  return { isCheckingUpdate, letUpdateIn }
}
