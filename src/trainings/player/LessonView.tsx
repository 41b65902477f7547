/*
 * Shows one lesson and works out where its two buttons lead. All modules are flattened into one
 * sequence, so previous and next cross module borders without special cases. The large button both
 * marks the lesson as finished and moves on, to a lesson, the quiz or the end, and its label is
 * chosen by the same conditions.
 */
import { ArrowLeft, ArrowRight, Check } from 'lucide-react'
import { useSignedIn } from '@/core/signedIn'
import { useLanguage } from '@/core/texts'
import { Button } from '@/core/ui'
import { LessonBody } from '../lesson/LessonBody'
import { Head } from './Head'
import type { Frame } from './Player'
import { useLessonTime } from './steps/useLessonTime'
import type { Course } from './useCourse'
import type { Place } from './usePlace'
import type { useProgress } from './useProgress'
import { useReadAhead } from './useReadAhead'

export function LessonView({
  frame,
  course: { modules, assignment },
  lessonId,
  questions,
  progress,
  onOpen,
}: {
  frame: Frame
  course: Course
  lessonId: string
  questions: number
  progress: ReturnType<typeof useProgress>
  onOpen: (place: Place) => void
}) {
  const { t, count } = useLanguage()
  const lessons = modules.flatMap((module) => module.lessons)
  const at = lessons.findIndex(({ id }) => id === lessonId)
  // Relies on lessonId being in the course; Player checks that with its exists function.
  const lesson = lessons[at]!
  // Compares by object identity, which works because flatMap keeps the very same lesson objects.
  const moduleAt = modules.findIndex((module) => module.lessons.includes(lesson))
  // Undefined at the first lesson, where the index is -1, and this disables the back button.
  const before = lessons[at - 1]
  // whoever has skipped some is led back to them in the end
  const next =
    lessons[at + 1] ?? (questions ? undefined : lessons.find(({ id }) => id !== lessonId && !progress.isDone(id)))
  useLessonTime(useSignedIn().user!.id, assignment?.id, lessonId)
  useReadAhead(next)

  // Finishing comes before the move, since Player accepts "end" only when no lesson is left open.
  // Of lessons A, B and C with B skipped, the button on C leads to B, but with a quiz it leads
  // straight to the quiz.
  const goOn = () => {
    progress.finish(lessonId)
    onOpen(next?.id ?? (questions ? 'quiz' : 'end'))
  }
  // A duration of 0 adds nothing, not even the comma.
  const minutes = (duration: number) => (duration > 0 ? `, ${duration} ${t('trainings.min')}` : '')
  // The order of cases must stay that of goOn, or the button would name one place and open
  // another.
  const [label, what] = next
    ? [t('trainings.next'), next.title + minutes(next.duration_minutes)]
    : questions
      ? [t('trainings.goToQuiz'), count(questions, 'trainings.questionsInQuiz')]
      : [t('trainings.finish'), t('trainings.lastLesson')]
  return (
    <article aria-labelledby="lesson" className="k-lesson">
      <Head frame={frame}>
        {t('trainings.module')} {moduleAt + 1}, {t('trainings.lesson')} {modules[moduleAt]!.lessons.indexOf(lesson) + 1}
        {minutes(lesson.duration_minutes)}
      </Head>
      <h2 id="lesson">{lesson.title}</h2>
      <LessonBody lesson={lesson} />
      <p className="k-lesson__state">
        {progress.isDone(lessonId) ? (
          <>
            <Check aria-hidden /> {t('trainings.lessonCompleted')}
          </>
        ) : (
          t('trainings.lessonNotCompleted')
        )}
        {progress.isWaiting && <span>{t('trainings.savedLater')}</span>}
      </p>
      <footer className="k-learn__go">
        <Button
          icon={ArrowLeft}
          disabled={!before}
          aria-label={before ? `${t('trainings.previous')}: ${before.title}` : t('trainings.previous')}
          onClick={() => before && onOpen(before.id)}
        />
        <Button variant="primary" large className="k-go--next" onClick={goOn}>
          <b>{label}</b>
          <em>{what}</em>
          <ArrowRight aria-hidden />
        </Button>
      </footer>
    </article>
  )
}
