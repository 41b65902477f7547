import { useEffect, useState } from 'react'
import { Progress } from '@/core/ui'

const REDIRECT_SECONDS = 5

/** Leads on by itself after a few seconds, and says how many are left. */
export function RedirectCountdown({ label, onOver }: { label: (seconds: number) => string; onOver: () => void }) {
  const [left, setLeft] = useState(REDIRECT_SECONDS)
  useEffect(() => {
    const timer = setTimeout(() => (left <= 1 ? onOver() : setLeft(left - 1)), 1000)
    return () => clearTimeout(timer)
  }, [left, onOver])
  return <Progress label={label(left)} text="" value={REDIRECT_SECONDS - left} max={REDIRECT_SECONDS} />
}
