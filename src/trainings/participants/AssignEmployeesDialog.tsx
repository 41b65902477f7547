/*
 * Lets one tick candidates, pick a deadline and assign the training to all of them in one request.
 * The ticked people and the days are held by the dialog, while the branch and search filters
 * belong to People, so filtering never changes the selection by itself. The list must therefore
 * merge its visible ticks with the hidden ones before reporting a change.
 */
import { useState } from 'react'
import { useUserBranches } from '@/core/organisation'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Badge,
  Button,
  Drawer,
  DrawerContent,
  Field,
  Loaded,
  matches,
  PickerSection,
  SearchInput,
  Select,
} from '@/core/ui'
import type { Training } from '../editor/useTraining'
import { useAssign, useCandidates } from './useParticipants'

/**
 * Days offered for every training.
 */
const deadlines = [7, 14, 30, 60, 90]

/** Gives the training to people who do not have it yet. Whom one has ticked is forgotten when it closes. */
export function AssignEmployeesDialog({
  training,
  open,
  onOpenChange,
}: {
  training: Training
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  const [people, choose] = useState<string[]>([])
  // Starts from the training's own deadline, where null stands for none.
  const [days, setDays] = useState(training.due_days)
  const assign = useAssign(training.id)
  // Runs on cancelling, on dismissing and after a successful assignment. When assigning fails it
  // is not called, so the ticks and the days remain for another try.
  const close = () => {
    choose([])
    setDays(training.due_days)
    onOpenChange(false)
  }
  return (
    <Drawer open={open} onOpenChange={close}>
      <DrawerContent
        title={t('trainings.assignEmployeesTitle')}
        description={t('trainings.assignEmployeesDesc')}
        foot={
          <ActionBar says={people.length > 0 && t('trainings.selectedCount', { count: people.length })}>
            <Button onClick={close}>{t('trainings.cancel')}</Button>
            <Button
              variant="primary"
              busy={assign.isPending}
              disabled={!people.length}
              onClick={() => assign.mutate({ people, days }, { onSuccess: close })}
            >
              {t('trainings.assign')} ({people.length})
            </Button>
          </ActionBar>
        }
      >
        <div className="k-form">
          <Deadline own={training.due_days} value={days} onValueChange={setDays} />
          <People trainingId={training.id} value={people} onValueChange={choose} />
        </div>
      </DrawerContent>
    </Drawer>
  )
}

/** The training's own number of days is offered, too. */
function Deadline({
  own,
  value,
  onValueChange,
}: {
  /**
   * Null when the training has no deadline of its own; the list then holds just the usual days,
   * after the choice of no deadline.
   */
  own: number | null
  value: number | null
  onValueChange: (days: number | null) => void
}) {
  const { t, count } = useLanguage()
  // An own value of 21 gives 7, 14, 21, 30, 60, 90, while 30 adds nothing, as the set drops the
  // duplicate. The comparison by number is needed because sorting without it goes by text and
  // would put 14 before 7.
  const offered = [...new Set(own === null ? deadlines : [...deadlines, own])].toSorted((one, other) => one - other)
  return (
    <Field label={t('trainings.completionDeadline')}>
      <Select
        value={value}
        onValueChange={onValueChange}
        options={[
          { value: null, label: t('trainings.noDeadline') },
          ...offered.map((days) => ({ value: days, label: count(days, 'trainings.days') })),
        ]}
      />
    </Field>
  )
}

/**
 * Keeps the filters but not the ticks: value holds all ticked people, including those the filters
 * hide at the moment.
 */
function People({
  trainingId,
  value,
  onValueChange,
}: {
  trainingId: string
  value: string[]
  onValueChange: (people: string[]) => void
}) {
  const { t } = useLanguage()
  const found = useCandidates(trainingId)
  const { allBranches } = useUserBranches({ moduleName: 'trainings' })
  // Null means all branches.
  const [branchId, setBranch] = useState<string | null>(null)
  const [search, setSearch] = useState('')
  return (
    <>
      <Field label={t('trainings.filterByBranch')}>
        <Select
          value={branchId}
          onValueChange={setBranch}
          options={[
            { value: null, label: t('trainings.allBranches') },
            ...allBranches
              .filter(({ status }) => status === 'active')
              .map(({ id, name }) => ({ value: id as string | null, label: name })),
          ]}
        />
      </Field>
      <SearchInput
        aria-label={t('trainings.searchEmployee')}
        placeholder={t('trainings.searchEmployee')}
        value={search}
        onValueChange={setSearch}
      />
      <Loaded from={found}>
        {(everybody) => {
          // Both filters must let a person through. Somebody in several branches is found under
          // each of them, and a missing position counts as empty text in the search.
          const shown = everybody.filter(
            (person) =>
              (branchId === null || person.branch_ids.includes(branchId)) &&
              matches(`${person.full_name} ${person.email} ${person.position ?? ''}`, search),
          )
          // Needed to tell visible ticks from hidden ones. With a and b ticked and only b and c
          // shown, ticking c makes the picker report b and c; a is not among these ids, so it is
          // put back and the result is a, b, c.
          const ids = new Set(shown.map(({ user_id }) => user_id))
          // Looks through everybody and not just those shown, so the explanation stays while a
          // ticked person without the right is hidden by a filter.
          const isBarred = everybody.some(({ user_id, may_take }) => !may_take && value.includes(user_id))
          // An empty list has two readings: with a search or branch set nobody matched, without
          // them no candidates are left.
          return (
            <>
              <PickerSection
                title={t('trainings.employees')}
                none={t(search || branchId ? 'trainings.nobodyFound' : 'trainings.allEmployeesAssigned')}
                options={shown.map(({ user_id, full_name, email, position, may_take }) => ({
                  value: user_id,
                  label: full_name || t('trainings.unknown'),
                  note: [email, position].filter(Boolean).join(' • '),
                  side: may_take ? undefined : <Badge tone="wait">{t('trainings.noRight')}</Badge>,
                }))}
                value={value.filter((id) => ids.has(id))}
                // whoever was ticked under another branch stays so
                onValueChange={(chosen) => onValueChange([...value.filter((id) => !ids.has(id)), ...chosen])}
              />
              {isBarred && <p className="k-help">{t('trainings.noRightDesc')}</p>}
            </>
          )
        }}
      </Loaded>
    </>
  )
}
