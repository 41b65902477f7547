/*
 * Draws the table of contents from the modules and reports each click as a place through onOpen,
 * holding no state itself. A lesson's place is its id, and the quiz has the fixed place "quiz".
 */
import { Check, Circle } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import './contents.css'
import type { Module } from './useCourse'
import type { Place } from './usePlace'

/** The modules with their lessons, and what one comes to in the end. */
export function Contents({
  modules,
  questions,
  place,
  isDone,
  onOpen,
}: {
  modules: Module[]
  /**
   * With 0 questions the quiz entry is left out.
   */
  questions: number
  /**
   * Marks the current entry. Both "quiz" and "result" highlight the quiz entry, though a click on
   * it asks for "quiz" either way. For other entries aria-current becomes undefined, which drops
   * the attribute.
   */
  place: Place
  isDone: (lessonId: string) => boolean
  onOpen: (place: Place) => void
}) {
  const { t, count } = useLanguage()
  return (
    <>
      {modules.map((module, number) => (
        <section key={module.id}>
          <h3>
            {number + 1}. {module.title}
          </h3>
          <ul>
            {module.lessons.map(({ id, title, duration_minutes }) => (
              <li key={id}>
                <button type="button" aria-current={id === place || undefined} onClick={() => onOpen(id)}>
                  {isDone(id) ? <Check aria-label={t('trainings.lessonCompleted')} /> : <Circle aria-hidden />}
                  <span>{title}</span>
                  {duration_minutes > 0 && (
                    <em>
                      {duration_minutes} {t('trainings.min')}
                    </em>
                  )}
                </button>
              </li>
            ))}
          </ul>
        </section>
      ))}
      {questions > 0 && (
        <p className="k-toc__end">
          <button
            type="button"
            aria-current={place === 'quiz' || place === 'result' || undefined}
            onClick={() => onOpen('quiz')}
          >
            <span>{t('trainings.finalQuiz')}</span>
            <em>{count(questions, 'trainings.questionsInQuiz')}</em>
          </button>
        </p>
      )}
    </>
  )
}
