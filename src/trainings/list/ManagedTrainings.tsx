/*
 * Lists the company's trainings in a table, with their state, their counts and a switch that
 * publishes them. The rows and the publishing both come from useTrainings, while isAuthor decides
 * per row whether the switch works and which page the row opens. Without onAdd, the empty table
 * offers no button to create a training.
 */
import { GraduationCap } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import { Badge, Button, type Column, EmptyState, Switch, Table } from '@/core/ui'
import { useIsAuthor } from '../shared/useIsAuthor'
import { type ManagedTraining, useManagedTrainings, usePublish } from './useTrainings'

/** All trainings of the company; a row opens its editor. */
export function ManagedTrainings({ onAdd }: { onAdd: (() => void) | undefined }) {
  const { t } = useLanguage()
  const trainings = useManagedTrainings()
  // One mutation serves all rows, so a cell must compare ids to know whether the pending change is
  // its own.
  const publish = usePublish()
  const isAuthor = useIsAuthor()
  const columns: Column<ManagedTraining>[] = [
    {
      key: 'title',
      head: t('trainings.trainingName'),
      phone: 'title',
      cell: ({ title }) => title,
      // An empty description falls back to the same text as a null one, because of the || here.
      second: ({ description }) => description || t('trainings.noDescription'),
    },
    {
      key: 'state',
      head: t('trainings.state'),
      phone: 'state',
      // Draft or published is always told; the other two badges join it only when their flags are
      // set.
      cell: ({ is_published, is_mandatory, blocks_system }) => (
        <span className="flex flex-wrap gap-x-3 gap-y-1">
          <Badge tone={is_published ? undefined : 'wait'}>
            {t(is_published ? 'trainings.published' : 'trainings.draft')}
          </Badge>
          {is_mandatory && <Badge>{t('trainings.mandatory')}</Badge>}
          {blocks_system && <Badge>{t('trainings.blocksSystem')}</Badge>}
        </span>
      ),
    },
    { key: 'modules', head: t('trainings.modules'), number: true, cell: (row) => row.training_modules },
    { key: 'questions', head: t('trainings.questions'), number: true, cell: (row) => row.training_questions },
    {
      key: 'assignments',
      head: t('trainings.assignedCount'),
      number: true,
      phone: 'meta',
      before: `${t('trainings.assignedCount')}:`,
      cell: (row) => row.training_assignments,
    },
    {
      key: 'publish',
      head: t('trainings.published'),
      phone: 'tools',
      // While its own change is pending, the switch shows the wanted value instead of the stored
      // one. A draft switched on thus reads as on at once, and goes by the row again when the
      // request has ended, also after a failure.
      cell: ({ id, title, is_published, created_by }) => (
        <Switch
          className="align-middle"
          aria-label={`${t('trainings.published')}: ${title}`}
          disabled={!isAuthor({ created_by })}
          value={publish.isPending && publish.variables.id === id ? publish.variables.is_published : is_published}
          onValueChange={(on) => publish.mutate({ id, is_published: on })}
        />
      ),
    },
  ]
  // A row leads its author to the training's own address and anybody else to the same address with
  // "/view" behind it.
  return (
    <Table
      aria-label={t('trainings.management')}
      rows={trainings.data}
      from={trainings}
      columns={columns}
      to={(row) => `/dashboard/trainings/${row.id}${isAuthor(row) ? '' : '/view'}`}
      empty={
        <EmptyState
          icon={GraduationCap}
          title={t('trainings.noTrainings')}
          action={onAdd && <Button onClick={onAdd}>{t('trainings.createTraining')}</Button>}
        >
          {t('trainings.createFirstTraining')}
        </EmptyState>
      }
    />
  )
}
