/*
 * Draws a numbered list of steps and marks the current and the finished ones. It holds no state:
 * the parent passes the index and moves it. Without onChoose the steps are plain text with arrows
 * between them.
 */
import { Check, ChevronRight } from 'lucide-react'
import { Fragment } from 'react'

interface MarkedStep {
  id: string
  name: string
  isDone: boolean
}

/** Where one is among several steps. With `onChoose` they are visited in any order. */
export const StepMarkers = ({
  steps,
  current,
  onChoose,
}: {
  steps: readonly MarkedStep[]
  current: number
  onChoose?: (index: number) => void
}) => (
  <ol className="k-steps">
    {steps.map(({ id, name, isDone }, index) => {
      // Undefined makes React leave an attribute out; data-done="false" would still match a
      // [data-done] selector.
      const state = {
        'aria-current': index === current ? ('step' as const) : undefined,
        'data-done': isDone ? '' : undefined,
      }
      // Index 0 shows 1 until its step is done, then a check mark.
      const mark = isDone ? <Check aria-hidden /> : index + 1
      return (
        <Fragment key={id}>
          {!onChoose && index > 0 && <ChevronRight aria-hidden />}
          <li>
            {onChoose ? (
              <button type="button" {...state} aria-label={`${index + 1}. ${name}`} onClick={() => onChoose(index)}>
                {mark}
              </button>
            ) : (
              <span {...state}>
                <i>{mark}</i>
                <b>{name}</b>
              </span>
            )}
          </li>
        </Fragment>
      )
    })}
  </ol>
)
