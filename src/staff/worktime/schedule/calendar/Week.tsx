import { memo } from 'react'
import { useLater } from '../pieceByPiece'
import { Day, type DayOfPlan, type DayProps } from './Day'

/** Seven days. Those of a month are drawn one week after the other. */
export const Week = memo(function Week({
  days,
  place,
  ...rest
}: Omit<DayProps, keyof DayOfPlan> & { days: readonly DayOfPlan[]; place: number }) {
  const shown = useLater(days, place)
  return (
    <ol className="k-plan">
      {shown?.map((day) => (
        <Day key={day.day} {...day} {...rest} />
      ))}
    </ol>
  )
})
