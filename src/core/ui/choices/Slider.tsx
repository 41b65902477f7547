import { Slider as Base } from '@base-ui/react/slider'
import type { ReactNode } from 'react'
import { cx } from '../cx'

/** A value on a line, where the exact number matters less than what it does. */
export function Slider({
  value,
  onValueChange,
  min = 0,
  max = 100,
  step = 1,
  show,
  ...rest
}: {
  value: number
  onValueChange: (value: number) => void
  min?: number
  max?: number
  step?: number
  /** How the value stands beside the line: "45°". */
  show?: (value: number) => ReactNode
  name?: string
  disabled?: boolean
  className?: string
  'aria-label'?: string
}) {
  const { className, 'aria-label': label, ...root } = rest
  return (
    <Base.Root
      {...root}
      {...{ min, max, step, value }}
      className={cx('k-slider', className)}
      onValueChange={(next) => onValueChange(next)}
    >
      <Base.Control className="k-slider__line">
        <Base.Track className="k-slider__track">
          <Base.Indicator className="k-slider__fill" />
          <Base.Thumb className="k-slider__thumb" aria-label={label} />
        </Base.Track>
      </Base.Control>
      {show && <output>{show(value)}</output>}
    </Base.Root>
  )
}
