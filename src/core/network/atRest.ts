import { backendClient } from '@/core/client/backendClient'

const [LOOK_MS, CALM_LOOKS, PATIENCE_MS] = [100, 3, 5000] as const

/**
 * Ends once the page has what it asked for: then comes what nobody waits for. A page without a network has nothing to wait
 * for, and one whose questions never end does not keep the others back.
 */
export function atRest(): Promise<void> {
  const { connection } = backendClient
  return new Promise((resolve) => {
    const began = performance.now()
    let calm = 0
    const look = () => {
      calm = connection.underWay() === 0 ? calm + 1 : 0
      if (calm < CALM_LOOKS && !connection.isLost() && performance.now() - began < PATIENCE_MS) return
      clearInterval(timer)
      resolve()
    }
    const timer = setInterval(look, LOOK_MS)
  })
}
