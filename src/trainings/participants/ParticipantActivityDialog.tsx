/*
 * Shows, for one participant, which lessons were completed, how often they were opened and for how
 * long. The dialog loads the training's modules first, then Lessons loads the activity of the
 * assignment and joins the two by lesson id. The table is built from the modules, so a lesson
 * nobody touched still has its row.
 */
import { Check } from 'lucide-react'
import { writeMoment } from '@/core/dates/writing'
import { useLanguage } from '@/core/texts'
import {
  Button,
  type Column,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Figures,
  Loaded,
  Stat,
  Table,
  useLast,
} from '@/core/ui'
import { type Lesson, type Module, useModules } from '../editor/useTraining'
import { useNameOf } from './ParticipantsTable'
import { formatLessonTime } from './times'
import { type Participant, useActivity } from './useParticipants'
import { Sign } from '../shared/Sign'

/**
 * The dialog is open exactly while a participant is given, so the parent closes it by setting null
 * in onClose.
 */
interface Props {
  trainingId: string
  /** Null while nobody is looked at. */
  participant: Participant | null
  onClose: () => void
}

/** What somebody did with each lesson. */
export function ParticipantActivityDialog({ trainingId, participant, onClose }: Props) {
  const { t } = useLanguage()
  const nameOf = useNameOf()
  // The dialog's open state follows participant itself, while the title and the lessons read this
  // value, which also covers the time before anybody was looked at.
  const shown = useLast(participant)
  const modules = useModules(trainingId)
  return (
    <Dialog open={participant !== null} onOpenChange={onClose}>
      <DialogContent size="large">
        <DialogHeader>
          <DialogTitle>{t('trainings.activity.title', { name: shown ? nameOf(shown) : '' })}</DialogTitle>
          <DialogDescription>{t('trainings.activity.description')}</DialogDescription>
        </DialogHeader>
        {shown && <Loaded from={modules}>{(all) => <Lessons modules={all} assignmentId={shown.id} />}</Loaded>}
        <DialogFooter>
          <Button onClick={onClose}>{t('trainings.close')}</Button>
        </DialogFooter>
      </DialogContent>
    </Dialog>
  )
}

/**
 * A component of its own, because the activity hook needs an assignment id and hooks cannot be
 * called conditionally. It is mounted once somebody is shown and the modules have loaded.
 */
function Lessons({ modules, assignmentId }: { modules: Module[]; assignmentId: string }) {
  const { t, currentLanguage } = useLanguage()
  const found = useActivity(assignmentId)
  // Each lesson takes its module along, since the table groups its flat rows by it. Modules with
  // 2, 0 and 3 lessons give 5 rows, and the empty one gets no group.
  const lessons = modules.flatMap((module) => module.lessons.map((lesson) => ({ ...lesson, module })))
  return (
    <Loaded from={found}>
      {(activity) => {
        // The records are keyed by lesson id, and a lesson without activity has none, so lookups
        // below must allow for undefined.
        const all = [...activity.values()]
        // Starting from 0 lets both sums work when there are no records.
        const openings = all.reduce((sum, lesson) => sum + lesson.openings, 0)
        const seconds = all.reduce((sum, lesson) => sum + lesson.seconds, 0)
        // Treats a record with zero openings like a missing one, so that the cells for openings,
        // time and last visit stay blank instead of showing 0.
        const opened = ({ id }: Lesson) => (activity.get(id)?.openings ? activity.get(id) : undefined)
        const columns: Column<(typeof lessons)[number]>[] = [
          { key: 'lesson', head: t('trainings.activity.lesson'), phone: 'title', cell: ({ title }) => title },
          {
            key: 'status',
            head: t('trainings.status'),
            phone: 'state',
            // Reads the record directly and not through opened, so a lesson marked completed
            // without an opening still gets its sign.
            cell: ({ id }) => activity.get(id)?.completed && <Sign icon={Check} says={t('trainings.completed')} />,
          },
          {
            key: 'openings',
            head: t('trainings.activity.openings'),
            number: true,
            phone: 'sum',
            cell: (lesson) => opened(lesson)?.openings,
          },
          {
            key: 'time',
            head: t('trainings.activity.time'),
            phone: 'meta',
            // The time is formatted only after opened has found a record, which is what the
            // assertion relies on.
            cell: (lesson) => opened(lesson) && formatLessonTime(opened(lesson)!.seconds),
          },
          {
            key: 'last',
            head: t('trainings.activity.last'),
            phone: 'meta',
            // Blank both for a lesson never opened and for a record without a last opening.
            cell: (lesson) => {
              const last = opened(lesson)?.last_opened_at
              return last && writeMoment(last, currentLanguage, { brief: true })
            },
          },
        ]
        // Three completed records in a training of eight lessons read "3 / 8". When there are no
        // records at all, the figures and the table stay, and a sentence below says so.
        return (
          <>
            <Figures>
              <Stat
                label={t('trainings.activity.completed')}
                value={`${all.filter(({ completed }) => completed).length} / ${lessons.length}`}
              />
              <Stat label={t('trainings.activity.allOpenings')} value={openings} />
              <Stat label={t('trainings.activity.allTime')} value={formatLessonTime(seconds)} />
            </Figures>
            <Table
              aria-label={t('trainings.lessonProgress')}
              rows={lessons}
              columns={columns}
              groupBy={({ module: { id, title } }) => ({ key: id, title })}
            />
            {all.length === 0 && <p className="k-soft">{t('trainings.activity.none')}</p>}
          </>
        )
      }}
    </Loaded>
  )
}
