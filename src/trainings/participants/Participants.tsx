/*
 * Lists the people assigned to one training, page by page, with filters by branch and status. The
 * filters and page number live here and feed useParticipants, whose single result goes to both the
 * table and the pager. The table reports a picked row back through callbacks, and that row, held
 * in state, opens the activity or the quiz results dialog. With no assignments and no rows, an
 * empty state takes the place of the tools, table and pager, while the dialogs stay mounted beside
 * either.
 */
import { UserPlus, Users } from 'lucide-react'
import { useState } from 'react'
import { useUserBranches } from '@/core/organisation'
import { useModulePermissions } from '@/core/permissions'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import { Button, EmptyState, Pages, PageTools, Select } from '@/core/ui'
import type { Training } from '../editor/useTraining'
import { passMark } from '../shared/passMark'
import { ParticipantsTable } from './ParticipantsTable'
import { PAGE_SIZE, type Participant, type ParticipantFilters, useParticipants } from './useParticipants'

/**
 * The dialog is imported dynamically, so this module has no static dependency on it. The second
 * function reads from the props whether the dialog is wanted, and must match how the dialog
 * decides that it is open.
 */
const AssignEmployeesDialog = afterPage(
  async () => (await import('./AssignEmployeesDialog')).AssignEmployeesDialog,
  ({ open }) => open,
)
const ParticipantActivityDialog = afterPage(
  async () => (await import('./ParticipantActivityDialog')).ParticipantActivityDialog,
  ({ participant }) => participant !== null,
)
const QuizResultsDialog = afterPage(
  async () => (await import('./QuizResultsDialog')).QuizResultsDialog,
  ({ participant }) => participant !== null,
)

/**
 * Null stands for no status filter. The second item is completed to a text key with the prefix
 * "trainings.", and "as const" keeps both as literal types rather than plain strings.
 */
const statuses = [
  [null, 'allParticipants'],
  ['completed', 'completedOnly'],
  ['failed', 'failedOnly'],
  ['in_progress', 'inProgressOnly'],
  ['assigned', 'assignedOnly'],
] as const

/** Who was given the training, and how far they are. */
export function Participants({ training }: { training: Training }) {
  const { t } = useLanguage()
  const { canEdit } = useModulePermissions('trainings')
  const { allBranches } = useUserBranches({ moduleName: 'trainings' })
  const [filters, setFilters] = useState<ParticipantFilters>({ branchId: null, status: null })
  const [page, openPage] = useState(1)
  const [isAssigning, setAssigning] = useState(false)
  // The whole row is kept, not just its id, since the dialogs need the name too. Null means
  // closed.
  const [active, showActivity] = useState<Participant | null>(null)
  const [tested, showResults] = useState<Participant | null>(null)
  const found = useParticipants(training.id, filters, page)
  // Merges one changed filter into the others and goes back to page 1. Without that, page 3 would
  // still skip 100 rows, and a filter matching 20 people would show none of them.
  const narrow = (change: Partial<ParticipantFilters>) => {
    setFilters({ ...filters, ...change })
    openPage(1)
  }
  const assign = (
    <Button variant="primary" icon={UserPlus} disabled={!canEdit} onClick={() => setAssigning(true)}>
      {t('trainings.assignEmployees')}
    </Button>
  )
  // Tells "nobody matches" from "nobody is here": the table gets the message about matching only
  // when a filter is set, and false otherwise.
  const isNarrowed = filters.branchId !== null || filters.status !== null
  return (
    <>
      {training.training_assignments === 0 && !found.data?.length ? (
        <EmptyState icon={Users} title={t('trainings.noParticipants')} action={assign}>
          {t('trainings.noParticipantsDesc')}
        </EmptyState>
      ) : (
        <>
          <PageTools
            branch={{
              branches: allBranches.filter(({ status }) => status === 'active'),
              value: filters.branchId,
              any: t('trainings.allBranches'),
              onValueChange: (branchId) => narrow({ branchId }),
            }}
            filters={
              <Select
                aria-label={t('trainings.filterByStatus')}
                value={filters.status}
                onValueChange={(status) => narrow({ status })}
                options={statuses.map(([value, label]) => ({ value, label: t(`trainings.${label}`) }))}
              />
            }
            action={assign}
          />
          <ParticipantsTable
            trainingId={training.id}
            passingScore={passMark(training)}
            found={found}
            onActivity={showActivity}
            onResults={showResults}
            empty={
              isNarrowed && (
                <EmptyState icon={Users} title={t('trainings.noMatchingParticipants')}>
                  {t('trainings.noMatchingParticipantsDesc')}
                </EmptyState>
              )
            }
          />
          <Pages
            from={found}
            page={page}
            pageSize={PAGE_SIZE}
            total={found.data?.[0]?.total_count ?? 0}
            onPageChange={openPage}
          />
        </>
      )}
      <AssignEmployeesDialog training={training} open={isAssigning} onOpenChange={setAssigning} />
      <ParticipantActivityDialog trainingId={training.id} participant={active} onClose={() => showActivity(null)} />
      <QuizResultsDialog trainingId={training.id} participant={tested} onClose={() => showResults(null)} />
    </>
  )
}
