/*
 * Turns the participants query into a table with one row for each assignment, and gives each row a
 * menu. The lesson total comes from a second query, useModules, so progress can be missing while
 * the rows are already there. Opening a row and the menu's first item both call onActivity, so the
 * parent decides what is shown. Removal is handled here: the menu asks for confirmation and then
 * runs the mutation itself.
 */
import { Activity, ListChecks, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { toPolishDay } from '@/core/dates'
import { writeDay, writeMoment } from '@/core/dates/writing'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Badge, type Column, confirm, DropdownMenuItem, Progress, Table } from '@/core/ui'
import { useModules, useRemove } from '../editor/useTraining'
import { AssignmentStatusBadge, isLate } from '../shared/AssignmentStatusBadge'
import { formatTimeSpent } from './times'
import type { Participant, useParticipants } from './useParticipants'

/**
 * A hook that returns a function, so the hook runs once at the top of a component and the function
 * can then be used conditionally. An empty name counts as missing, because || is used and not ??.
 */
export function useNameOf() {
  const { t } = useLanguage()
  return ({ full_name, email }: Participant) => full_name || email || t('trainings.unknown')
}

export function ParticipantsTable({
  trainingId,
  passingScore,
  found,
  empty,
  onActivity,
  onResults,
}: {
  trainingId: string
  passingScore: number
  found: ReturnType<typeof useParticipants>
  empty: ReactNode
  onActivity: (participant: Participant) => void
  onResults: (participant: Participant) => void
}) {
  const { t, currentLanguage } = useLanguage()
  const { data: modules } = useModules(trainingId)
  // Stays undefined until the modules have loaded, which is different from 0 lessons: the progress
  // cell is left empty in the first case and shows 0% in the second.
  const lessons = modules?.reduce((sum, module) => sum + module.lessons.length, 0)
  // Null passes through and leaves the cell empty. An instant is first turned into a day by
  // toPolishDay, and only then written in the current language.
  const day = (instant: string | null) => instant && writeDay(toPolishDay(instant), currentLanguage, { brief: true })
  const columns: Column<Participant>[] = [
    {
      key: 'employee',
      head: t('trainings.employee'),
      phone: 'title',
      // The email is no fallback here, unlike in useNameOf, because it already stands on the
      // second line of the same cell.
      cell: ({ full_name }) => full_name || t('trainings.unknown'),
      second: ({ email }) => email,
    },
    {
      key: 'status',
      head: t('trainings.status'),
      phone: 'state',
      cell: (row) => (
        <span className="flex flex-wrap gap-1">
          <AssignmentStatusBadge status={row.status} />
          {isLate(row) && <Badge tone="wait">{t('trainings.late')}</Badge>}
        </span>
      ),
    },
    {
      key: 'progress',
      head: t('trainings.lessonProgress'),
      phone: 'meta',
      // With 3 of 8 lessons done, the label is "3/8" and share gives 37.5 rounded to 38%.
      cell: ({ lessons_completed: done }) =>
        lessons !== undefined && (
          <Progress value={done} max={lessons} label={`${done}/${lessons}`} text={`${share(done, lessons)}%`} />
        ),
    },
    {
      key: 'activity',
      head: t('trainings.lastActivity'),
      wide: true,
      cell: ({ last_activity_at: last }) => last && writeMoment(last, currentLanguage, { brief: true }),
    },
    {
      key: 'time',
      head: t('trainings.timeSpent'),
      // No time spent leaves the cell empty instead of showing "0 s".
      cell: ({ total_seconds: seconds }) => (seconds > 0 ? formatTimeSpent(seconds) : null),
    },
    {
      key: 'assigned',
      head: t('trainings.assignmentDate'),
      wide: true,
      cell: ({ assigned_at }) => day(assigned_at),
    },
    { key: 'due', head: t('trainings.deadline'), cell: ({ due_date }) => day(due_date) },
    {
      key: 'score',
      head: t('trainings.score'),
      number: true,
      phone: 'sum',
      // Null means there is no score, while 0 is a score and is shown. Reaching the mark exactly
      // is enough: 80 with a passing score of 80 is green, 79 is red.
      cell: ({ score }) =>
        score === null ? null : (
          <span className={score >= passingScore ? 'font-bold text-herb' : 'font-bold text-red'}>{score}%</span>
        ),
    },
    {
      key: 'actions',
      head: t('trainings.actions'),
      tools: true,
      phone: 'tools',
      cell: (row) => <RowMenu participant={row} onActivity={onActivity} onResults={onResults} />,
    },
  ]
  return (
    <Table
      aria-label={t('trainings.trainingParticipants')}
      rows={found.data}
      from={found}
      columns={columns}
      onOpen={onActivity}
      empty={empty}
    />
  )
}

/**
 * A training without lessons gives 0, where the division would give NaN.
 */
const share = (done: number, all: number) => (all ? Math.round((done / all) * 100) : 0)

function RowMenu({
  participant,
  onActivity,
  onResults,
}: {
  participant: Participant
  onActivity: (participant: Participant) => void
  onResults: (participant: Participant) => void
}) {
  const { t } = useLanguage()
  const name = useNameOf()(participant)
  const { canDelete } = useModulePermissions('trainings')
  // Deletes from training_assignments, so the id passed to it must be that of the assignment. The
  // id of a participant row is exactly that, not the id of the person.
  const remove = useRemove('training_assignments', 'trainings.assignmentRemoved')
  // The mutation runs only after the promise from confirm resolves to a truthy value; otherwise
  // nothing is changed.
  const ask = async () => {
    const isSure = await confirm({
      title: t('trainings.removeAssignmentQuestion', { name }),
      text: t('trainings.confirmDeleteAssignment'),
      action: t('trainings.removeAssignment'),
    })
    if (isSure) remove.mutate(participant.id)
  }
  // Quiz results are offered only where a score exists, 0 included, and removal only to those who
  // may delete.
  return (
    <ActionMenu label={`${t('trainings.actions')}: ${name}`}>
      <DropdownMenuItem icon={Activity} onClick={() => onActivity(participant)}>
        {t('trainings.viewParticipantDetails')}
      </DropdownMenuItem>
      {participant.score !== null && (
        <DropdownMenuItem icon={ListChecks} onClick={() => onResults(participant)}>
          {t('trainings.viewQuizResults')}
        </DropdownMenuItem>
      )}
      {canDelete && (
        <DropdownMenuItem icon={Trash2} danger onClick={() => void ask()}>
          {t('trainings.removeAssignment')}
        </DropdownMenuItem>
      )}
    </ActionMenu>
  )
}
