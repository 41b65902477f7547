import { useEffect, useState } from 'react'

/** Whole seconds until a moment that is set with the second value. */
export function useCountdown(): [seconds: number, startFrom: (seconds: number) => void] {
  const [until, setUntil] = useState(0)
  const [now, setNow] = useState(Date.now)
  const isRunning = now < until
  useEffect(() => {
    if (!isRunning) return
    const timer = setInterval(() => setNow(Date.now()), 1000)
    return () => clearInterval(timer)
  }, [isRunning])
  const start = (seconds: number) => {
    setNow(Date.now())
    setUntil(Date.now() + seconds * 1000)
  }
  return [isRunning ? Math.ceil((until - now) / 1000) : 0, start]
}
