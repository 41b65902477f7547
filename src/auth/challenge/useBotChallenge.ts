import { useState } from 'react'
import { isChallengeUsed } from './isChallengeUsed'

export interface BotChallenge {
  /** proves once that a person is there */
  token: string | undefined
  /** a request needs a token and there is none yet */
  isMissing: boolean
  /** why the widget gives none */
  error: string | null
  /** forgets the token, which was used, and asks for a new one */
  renew: () => void
  round: number
  onToken: (token: string | undefined) => void
  onError: (text: string | null) => void
}

/** The challenge of one form. Forms that stand together may share their message. */
export function useBotChallenge(shared?: Pick<BotChallenge, 'error' | 'onError'>): BotChallenge {
  const [token, setToken] = useState<string>()
  const [round, setRound] = useState(0)
  const [error, setError] = useState<string | null>(null)
  return {
    token,
    round,
    isMissing: isChallengeUsed() && !token,
    onToken: setToken,
    error: shared ? shared.error : error,
    onError: shared ? shared.onError : setError,
    renew() {
      setToken(undefined)
      setRound(round + 1)
    },
  }
}
