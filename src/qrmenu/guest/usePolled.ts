import { useEffect, useEffectEvent, useState } from 'react'

interface Polled<Answer> {
  answer: Answer | null
  /** whether a question has come back, with an answer or without */
  isAsked: boolean
}

/** Asks again and again while there is something to ask for. A question that fails leaves the last answer in place. */
export function usePolled<Answer>(ask: (() => Promise<Answer>) | null, everyMs: number): Polled<Answer> {
  const [polled, setPolled] = useState<Polled<Answer>>({ answer: null, isAsked: false })
  const isOn = ask !== null
  const askNow = useEffectEvent(() => ask!())
  useEffect(() => {
    if (!isOn) return
    let isOver = false
    let timer: ReturnType<typeof setTimeout> | undefined
    const next = async () => {
      const answer = await askNow().catch(() => null)
      if (isOver) return
      setPolled((last) => ({ answer: answer ?? last.answer, isAsked: true }))
      timer = setTimeout(() => void next(), everyMs)
    }
    void next()
    return () => {
      isOver = true
      clearTimeout(timer)
    }
  }, [isOn, everyMs])
  return polled
}
