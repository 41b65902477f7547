import { useRef, useState } from 'react'

/** One thing at a time: while it runs, every other button of the page waits. */
export function usePageWork() {
  const [isBusy, setIsBusy] = useState(false)
  const isRunning = useRef(false)
  async function whileBusy(work: () => Promise<void>): Promise<void> {
    if (isRunning.current) return
    isRunning.current = true
    setIsBusy(true)
    try {
      await work()
    } finally {
      isRunning.current = false
      setIsBusy(false)
    }
  }
  return { isBusy, whileBusy }
}

export type PageWork = ReturnType<typeof usePageWork>
