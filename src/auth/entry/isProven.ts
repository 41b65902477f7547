import { notify } from '@/core/ui'
import type { BotChallenge } from '../challenge/useBotChallenge'

/** Whether a form may be sent; asks the visitor for the proof that is missing. */
export function isProven({ isMissing }: BotChallenge): boolean {
  if (isMissing) notify.error('Potwierdź, że nie jesteś robotem — zaznacz pole weryfikacji poniżej.')
  return !isMissing
}
