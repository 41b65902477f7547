import { useEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { useNfcScanner } from './useNfcScanner'

/** `taken`: a tag was read, and what follows from it is being done. */
export type ScanState = 'idle' | 'scanning' | 'taken' | 'success' | 'error'

/** One scan after the other: verifies what has to be, reads a tag, hands its number over. */
export function useTagScan({
  take,
  verify,
}: {
  /** Fails with what the user shall read when the tag does not count. */
  take: (serial: string) => void | Promise<void>
  /** Something comes first; true when all is well. */
  verify?: () => Promise<boolean>
}) {
  const { t } = useLanguage()
  const { isSupported, startScan, stopScan } = useNfcScanner()
  const [state, setState] = useState<ScanState>('idle')
  const [problem, setProblem] = useState<string | null>(null)
  const rest = useRef<ReturnType<typeof setTimeout>>(undefined)
  const isVerifying = useRef(false)
  /** Counts the scans, so that a cancelled one says nothing more. */
  const turn = useRef(0)
  useEffect(() => () => clearTimeout(rest.current), [])

  const show = (next: ScanState, milliseconds?: number, why: string | null = null) => {
    clearTimeout(rest.current)
    setState(next)
    setProblem(why)
    if (milliseconds) rest.current = setTimeout(setState, milliseconds, 'idle')
  }
  const isVerified = async () => {
    if (isVerifying.current) return false
    isVerifying.current = true
    try {
      return !verify || (await verify())
    } finally {
      isVerifying.current = false
    }
  }
  const scan = async () => {
    if (!(await isVerified())) return
    const own = ++turn.current
    show('scanning')
    const serial = await startScan()
    if (own !== turn.current) return
    if (!serial) {
      show('error', 3000, t('nfcScanner.notRead'))
      return
    }
    show('taken')
    try {
      await take(serial)
      show('success', 2000)
    } catch (error) {
      show('error', 3000, (error as Error).message)
    }
  }
  const cancel = () => {
    turn.current++
    show('idle')
    return stopScan()
  }
  return { isSupported, state, problem, scan, cancel }
}
