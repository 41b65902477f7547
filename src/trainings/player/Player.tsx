/*
 * Runs a training as a set of places: a lesson id, "quiz", "result" or "end". usePlace holds the
 * current place, given a function for where to start and one for which places exist; content then
 * picks the matching view. Progress is read once here and shared, so contents, header and lesson
 * agree on what is done. Without an assignment the same player serves as a preview, with a banner
 * and a way back to the editor.
 */
import { Eye } from 'lucide-react'
import { useLayoutEffect, useRef, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Banner, Drawer, DrawerContent, PageHeader, scrollerOf, useIsWide } from '@/core/ui'
import { AssignmentStatusBadge, isLate } from '../shared/AssignmentStatusBadge'
import { Contents } from './Contents'
import { EndView } from './EndView'
import { LessonView } from './LessonView'
import './player.css'
import { QuizView } from './quiz/QuizView'
import { ResultView } from './quiz/ResultView'
import type { Course, QuizQuestion } from './useCourse'
import { type Place, usePlace } from './usePlace'
import { useProgress } from './useProgress'

/** What every view of the player has above itself. */
export interface Frame {
  title: string
  /** Out of the training. */
  back: { to: string; label: string }
  /** How many lessons each module has, and how many are done in all. */
  lessons: number[]
  /**
   * Counted over all modules together, unlike the list of lessons above.
   */
  doneCount: number
  onContents: () => void
}

export function Player({ course, questions }: { course: Course; questions: QuizQuestion[] }) {
  const { t } = useLanguage()
  const { training, modules, assignment } = course
  const progress = useProgress(course)
  const isWide = useIsWide('64rem')
  const [isContentsOpen, setContentsOpen] = useState(false)
  const lessons = modules.flatMap((module) => module.lessons)
  // Gives undefined once every lesson is done. It is a function so that each call looks at the
  // progress of the current render.
  const firstOpen = () => lessons.find(({ id }) => !progress.isDone(id))?.id

  // A scored quiz opens on its result, a score of 0 included. Otherwise the first unfinished
  // lesson is taken: with the first of three done, the second opens. When all are done, the quiz
  // follows, or without one the first lesson again; "end" is the start only if there are no
  // lessons.
  const start = (): Place => {
    if (questions.length && assignment && assignment.score !== null) return 'result'
    return firstOpen() ?? (questions.length ? 'quiz' : (lessons[0]?.id ?? 'end'))
  }
  // Keeps a place from outliving what it refers to: a quiz place needs questions, a result also an
  // assignment, and a lesson id must still be in the course.
  const exists = (at: Place) => {
    if (at === 'quiz') return questions.length > 0
    if (at === 'result') return questions.length > 0 && assignment !== null
    // lessons may have been added since
    return at === 'end' ? !questions.length && !firstOpen() : lessons.some(({ id }) => id === at)
  }
  const [place, go] = usePlace(start, exists)

  // Set only on the way from a quiz just taken, so a result opened at the start isn't treated as
  // new. ResultView clears it through onSeen.
  const [isNewResult, setNewResult] = useState(false)
  const showResult = () => {
    setNewResult(true)
    go('result')
  }

  const view = useRef<HTMLDivElement>(null)
  // Remembers the place last shown, so the first render doesn't scroll and only a real change of
  // place goes to the top.
  const shown = useRef(place)
  useLayoutEffect(() => {
    if (shown.current === place) return
    shown.current = place
    scrollerOf(view.current!).scrollTo({ top: 0, behavior: 'smooth' })
  }, [place])

  // Closes the drawer as well, which would otherwise stay over the lesson picked in it on a narrow
  // screen.
  const open = (next: Place) => {
    setContentsOpen(false)
    go(next)
  }
  const frame: Frame = {
    title: training.title,
    back: assignment
      ? { to: '/dashboard/trainings?tab=my-trainings', label: t('trainings.backToList') }
      : { to: `/dashboard/trainings/${training.id}`, label: t('trainings.backToEditor') },
    lessons: modules.map((module) => module.lessons.length),
    doneCount: progress.doneCount,
    onContents: () => setContentsOpen(true),
  }
  // Built once and put either in the side column or in the drawer, depending on the width.
  const contents = (
    <Contents modules={modules} questions={questions.length} place={place} isDone={progress.isDone} onOpen={open} />
  )
  // Whatever is not one of the three fixed places is taken as a lesson id. The key gives each
  // lesson a fresh LessonView, so no state is carried from one lesson to the next.
  const content = () => {
    if (place === 'quiz') return <QuizView frame={frame} course={course} questions={questions} onResult={showResult} />
    if (place === 'result' && assignment)
      return (
        <ResultView
          frame={frame}
          course={course}
          assignmentId={assignment.id}
          isNew={isNewResult}
          onSeen={() => setNewResult(false)}
          onAgain={() => go('quiz')}
        />
      )
    if (place === 'end') return <EndView frame={frame} isWaiting={progress.isWaiting} />
    return (
      <LessonView
        key={place}
        frame={frame}
        course={course}
        lessonId={place}
        questions={questions.length}
        progress={progress}
        onOpen={open}
      />
    )
  }
  // An assignment with the status "assigned" is shown as "in_progress" in this header; its data
  // stays unchanged.
  return (
    <>
      <PageHeader title={training.title} back={frame.back}>
        {assignment && isLate(assignment) && <Badge tone="wrong">{t('trainings.late')}</Badge>}
        {assignment ? (
          <AssignmentStatusBadge status={assignment.status === 'assigned' ? 'in_progress' : assignment.status} />
        ) : (
          <Badge icon={Eye}>{t('trainings.preview')}</Badge>
        )}
      </PageHeader>
      <div className="k-learn k-rest" ref={view}>
        {isWide ? (
          <nav className="k-toc" aria-label={t('trainings.tableOfContents')}>
            {training.description && <p className="k-toc__about">{training.description}</p>}
            <h2>{t('trainings.tableOfContents')}</h2>
            {contents}
          </nav>
        ) : (
          <Drawer open={isContentsOpen} onOpenChange={setContentsOpen}>
            <DrawerContent title={t('trainings.tableOfContents')}>
              <nav className="k-toc" aria-label={t('trainings.tableOfContents')}>
                {contents}
              </nav>
            </DrawerContent>
          </Drawer>
        )}
        <div className="k-learn__view">
          {!assignment && (
            <Banner icon={Eye}>
              <b>{t('trainings.previewMode')}</b> - {t('trainings.previewModeDesc')}
            </Banner>
          )}
          {content()}
        </div>
      </div>
    </>
  )
}
