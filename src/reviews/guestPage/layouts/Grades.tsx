import type { ReactNode } from 'react'
import type { Grade } from './useGrade'

/** Five answers side by side. Stars are full up to the shown one; of faces, the others step back. */
export function Grades({
  grade: { chosen, shown, choose, point },
  label,
  captions,
  look = '',
  children,
}: {
  grade: Grade
  label: string
  captions: readonly string[]
  look?: string
  /** What stands for a rating. */
  children: (rating: number) => ReactNode
}) {
  return (
    <fieldset
      className={`k-grade ${look}`}
      data-chosen={chosen ? '' : undefined}
      aria-label={label}
      onPointerLeave={() => point(null)}
    >
      {captions.map((caption, index) => {
        const rating = index + 1
        return (
          <button
            key={rating}
            type="button"
            aria-label={`${rating}, ${caption}`}
            aria-pressed={rating === chosen}
            data-pressed={rating === chosen ? '' : undefined}
            data-full={rating <= (shown ?? 0) ? '' : undefined}
            onPointerEnter={({ pointerType }) => pointerType === 'mouse' && point(rating)}
            onClick={() => choose(rating)}
          >
            {children(rating)}
          </button>
        )
      })}
    </fieldset>
  )
}
