/*
 * Shows a check for paid, a circle for nie_oplacone and a question mark for any other status.
 */
import { Check, Circle, CircleQuestionMark } from 'lucide-react'
import { isPaid } from '../../shared/payment'

export function StatusIcon({ status }: { status: string }) {
  if (isPaid(status)) return <Check aria-hidden />
  return status === 'nie_oplacone' ? <Circle aria-hidden /> : <CircleQuestionMark aria-hidden />
}
