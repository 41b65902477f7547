import { useKitTexts } from '../texts/KitTexts'
import './figures.css'

type Groups = number | number[]

/** One piece for each thing to do; what is done is ink. Several numbers make groups that stand apart. */
export function Pieces({ of, done, label }: { of: Groups; done: number; label?: string }) {
  const texts = useKitTexts()
  const groups = typeof of === 'number' ? [of] : of
  const total = groups.reduce((sum, size) => sum + size, 0)
  const before = (group: number) => groups.slice(0, group).reduce((sum, size) => sum + size, 0)
  return (
    <span className="k-pieces">
      <span className="k-sr">{label ?? texts.fill(texts.doneOf, { done, total })}</span>
      {groups.map((size, group) => (
        <span key={group} style={{ flex: size }}>
          {Array.from({ length: size }, (_, place) => {
            const at = before(group) + place
            return <i key={at} data-done={at < done ? '' : undefined} data-now={at === done ? '' : undefined} />
          })}
        </span>
      ))}
    </span>
  )
}

/** The way through something that is done in order: setting up, closing a day, a test. */
export function Steps({
  steps,
  value,
  onValueChange,
}: {
  /** Their names in order. */
  steps: string[]
  /** The present one, from 0. */
  value: number
  /** Lets people go back to a step that they have done. */
  onValueChange?: (step: number) => void
}) {
  const texts = useKitTexts()
  return (
    <ol className="k-way" aria-label={texts.fill(texts.stepOf, { step: value + 1, total: steps.length })}>
      {steps.map((step, place) => {
        const state = place === value ? 'now' : place < value ? 'done' : undefined
        return (
          <li key={step} data-state={state} aria-current={place === value ? 'step' : undefined}>
            {state === 'done' && onValueChange ? (
              <button type="button" onClick={() => onValueChange(place)}>
                {step}
              </button>
            ) : (
              <span>{step}</span>
            )}
          </li>
        )
      })}
    </ol>
  )
}
