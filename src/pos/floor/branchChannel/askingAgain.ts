import type { Answer, BackendError } from '@/core/client/connection'

const [USUAL_MS, LOST_MS] = [10_000, 1000]

/** Screens on a wall ask also when they hear nothing, and almost without a pause once they were not answered. */
export const askingAgain = {
  refetchInterval: (query: { state: { error: unknown } }) =>
    (query.state.error as Partial<BackendError> | null)?.status === 0 ? LOST_MS : USUAL_MS,
  refetchIntervalInBackground: true,
  retry: false,
  networkMode: 'always' as const,
}

const PATIENCE_MS = 4000
let isLost = false

/**
 * Asks, and gives up in a dead network. There a question may hang although the network is back: until one is answered,
 * another one follows each second.
 */
export function askSoon<Data>(ask: (signal: AbortSignal) => PromiseLike<Answer<Data>>): Promise<Answer<Data>> {
  return new Promise((resolve) => {
    const asking = new AbortController()
    let isOver = false
    const end = (answer: Answer<Data>) => {
      if (isOver) return
      isOver = true
      clearInterval(again)
      clearTimeout(patience)
      isLost = answer.error?.status === 0
      resolve(answer)
      asking.abort()
    }
    const send = () => void ask(asking.signal).then(end)
    const again = isLost ? setInterval(send, LOST_MS) : undefined
    const patience = setTimeout(() => asking.abort(new DOMException('', 'TimeoutError')), PATIENCE_MS)
    send()
  })
}
