import { memo } from 'react'
import { useLater } from '../pieceByPiece'
import { Day, type DayOfPlan, type DayProps } from './Day'

/** Seven days. Those of a month are drawn half a week after the other. */
export const Week = memo(function Week({
  days,
  place,
  ...rest
}: Omit<DayProps, keyof DayOfPlan> & { days: readonly DayOfPlan[]; place: number }) {
  const first = useLater(days, 2 * place)
  const last = useLater(days, 2 * place + 1)
  const shown = [...(first?.slice(0, 4) ?? []), ...(last?.slice(4) ?? [])]
  return (
    <ol className="k-plan">
      {shown.map((day) => (
        <Day key={day.day} {...day} {...rest} />
      ))}
    </ol>
  )
})
