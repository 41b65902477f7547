import { ArrowLeft } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { IconLink, Pieces } from '@/core/ui'
import type { Frame } from './Player'

/** How far one is. On a phone, where the lesson is alone, it also leads out and to the contents. */
export function Head({
  frame: { title, back, lessons, doneCount, onContents },
  answered,
  isQuiet = false,
  children,
}: {
  frame: Frame
  /** in the quiz its questions count */
  answered?: { done: number; of: number }
  /** another figure is the largest of the view */
  isQuiet?: boolean
  /** Where one is. */
  children: ReactNode
}) {
  const { t } = useLanguage()
  const all = lessons.reduce((sum, size) => sum + size, 0)
  const { done, of } = answered ?? { done: doneCount, of: all }
  const label = answered ? 'trainings.questionsProgress' : 'trainings.lessonsProgress'
  return (
    <header className="k-learn__head">
      <IconLink icon={ArrowLeft} label={back.label} to={back.to} />
      <button type="button" className="k-learn__where" onClick={onContents}>
        <b>{title}</b>
        <span>{children}</span>
      </button>
      {!isQuiet && (
        <strong aria-hidden>
          {done}/{of}
        </strong>
      )}
      <Pieces of={answered ? of : lessons} done={done} label={t(label, { completed: done, total: of })} />
    </header>
  )
}
