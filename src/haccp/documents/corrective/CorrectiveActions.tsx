/*
 * Lists corrective actions with a filter by status and lets a user with edit rights move each one
 * to its next status. The steps come from actionStatuses: statusOf finds the entry, step makes a
 * button from it, and the list and the details share that button. A click passes through
 * dropMistaken first, because a finished step changes the button under the pointer.
 */
import { shortDay } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, Button, type Column, Facts, Select, useSettledPress } from '@/core/ui'
import { choicesOf } from '../../registers/choices'
import { Register } from '../../registers/Register'
import { writeDayOf } from '../../registers/wallTime'
import { CorrectiveActionForm } from './CorrectiveActionForm'
import { type ActionSource, actionSources, type ActionStatus, actionStatuses } from './correctiveForm'
import { type CorrectiveAction, useCorrectiveActions, useCorrectiveActionWrites } from './useCorrectiveActions'

/**
 * One entry holds the label, the tone and the following step, so the badge and the button cannot
 * disagree about a status.
 */
const statusOf = ({ status }: CorrectiveAction) => actionStatuses[status as ActionStatus]

/** What went wrong in the company's kitchens, and how far each answer to it is. */
export function CorrectiveActions({ branchId, readOnly = false }: { branchId: string; readOnly?: boolean }) {
  const { t } = useLanguage()
  const { view, actions } = useCorrectiveActions()
  const { setCorrectiveActionStatus, remove } = useCorrectiveActionWrites()
  // the next step takes the place of the one that was pressed
  const { dropMistaken } = useSettledPress((actions.data ?? []).map(({ id, status }) => `${id} ${status}`))
  // Needs both the module's edit right and a list that is not read-only; it removes the button,
  // the column and the action in the details together.
  const canStep = useModulePermissions('haccp').canEdit && !readOnly

  // Called by the column with the action alone. Register gets it as actionsOf and can pass an
  // onDone as well, which is why that one is optional.
  const step = (action: CorrectiveAction, onDone?: () => void) => {
    // The entry's own step is a text key, renamed here because this function already has that
    // name.
    const { step: label, next } = statusOf(action)
    // A status without a next one is the end of the way and gets no button.
    if (!canStep || !next) return null
    const take = async () => {
      // onDone waits for the outcome and runs only if the change reports success, so a failed step
      // does not count as done.
      if (await setCorrectiveActionStatus(action.id, next)) onDone?.()
    }
    return <Button onClick={take}>{t(label)}</Button>
  }
  // The last column is spread in from a list of one or none, so that without the right to step no
  // empty column remains.
  const columns: Column<CorrectiveAction>[] = [
    { key: 'date', head: t('common.date'), phone: 'meta', cell: ({ issue_date }) => writeDayOf(issue_date) },
    {
      key: 'issue',
      head: t('haccp.issue'),
      phone: 'title',
      cell: ({ issue_description }) => issue_description,
      // What was done stands in the same cell as the problem it answers.
      second: ({ action_taken }) => action_taken,
    },
    {
      key: 'source',
      head: t('haccp.source'),
      phone: 'meta',
      wide: true,
      // The source has to be a key of actionSources; the cast only tells the compiler so.
      cell: ({ source_type }) => t(actionSources[source_type as ActionSource]),
    },
    { key: 'deadline', head: t('haccp.deadline'), cell: ({ deadline }) => (deadline ? shortDay(deadline) : '—') },
    {
      key: 'status',
      head: t('common.status'),
      phone: 'state',
      // The spread hands the action's fields over as props, and the badge passes them on to
      // statusOf.
      cell: (action) => <CorrectiveActionStatusBadge {...action} />,
    },
    ...(canStep
      ? [
          {
            key: 'step',
            head: t('common.actions'),
            tools: true,
            cell: (action: CorrectiveAction) => <span className="flex justify-end">{step(action)}</span>,
          },
        ]
      : []),
  ]
  // The capture phase reaches this wrapper before the button's own handler, which is what lets
  // dropMistaken act on a press in time; an ordinary onClick here would run after the step was
  // taken. The texts of id and status given to useSettledPress change whenever a row moves on, and
  // are an empty list until the actions have loaded.
  return (
    <div onClickCapture={dropMistaken}>
      <Register
        name={t('haccp.correctiveActions')}
        newLabel={t('haccp.addCorrectiveAction')}
        newTitle={t('haccp.newCorrectiveAction')}
        empty={t('haccp.noCorrectiveActions')}
        emptyText={t('haccp.noCorrectiveActionsText')}
        view={view}
        from={actions}
        columns={columns}
        titleOf={({ issue_description }) => issue_description}
        details={(action) => <Details action={action} />}
        form={(record, onDone) => <CorrectiveActionForm branchId={branchId} record={record} onDone={onDone} />}
        onRemove={({ id }) => remove(id)}
        actionsOf={canStep ? step : undefined}
        readOnly={readOnly}
        filters={
          <Select
            aria-label={t('haccp.statusFilter')}
            value={view.filter}
            onValueChange={view.setFilter}
            options={[{ value: 'all', label: t('haccp.allStatuses') }, ...choicesOf(actionStatuses, t)]}
          />
        }
      />
    </div>
  )
}

/**
 * Serves the column and the details alike. A status without a tone is shown as plain text.
 */
function CorrectiveActionStatusBadge(action: CorrectiveAction) {
  const { t } = useLanguage()
  const { label, tone } = statusOf(action)
  return tone ? <Badge tone={tone}>{t(label)}</Badge> : t(label)
}

function Details({ action }: { action: CorrectiveAction }) {
  const { t } = useLanguage()
  // The last two dates may be null for an action that has not come that far, and their facts are
  // then left out whole.
  const { source_type, deadline, action_date, verification_date } = action
  // A null in action_date or verification_date gives false in place of the pair, so no heading
  // appears without a day. The deadline is treated differently: its pair stays and only the value
  // is empty.
  return (
    <Facts
      facts={[
        [t('common.status'), <CorrectiveActionStatusBadge key="status" {...action} />],
        [t('haccp.actionTaken'), action.action_taken],
        [t('haccp.rootCause'), action.root_cause],
        [t('haccp.source'), t(actionSources[source_type as ActionSource])],
        [t('haccp.deadline'), deadline && shortDay(deadline)],
        [t('common.date'), writeDayOf(action.issue_date)],
        action_date !== null && [t('haccp.completedOn'), writeDayOf(action_date)],
        verification_date !== null && [t('haccp.verifiedOn'), writeDayOf(verification_date)],
        Boolean(action.notes) && [t('common.notes'), action.notes],
      ]}
    />
  )
}
