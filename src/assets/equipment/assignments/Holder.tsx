/*
 * Shows the present holder of a piece of equipment and the history of its handovers. Both come
 * from one list of assignments, from which holderOn picks the entry for today's date in Poland.
 * The buttons and the history do not change anything themselves: they put an entry into opened,
 * and the drawer does the rest. Without the right to edit there are no buttons and no drawer.
 */
import { useState } from 'react'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, Loaded, Section } from '@/core/ui'
import { holderOn } from '../../holders/holder'
import { HolderCard } from '../../holders/HolderCard'
import { HolderHistory } from '../../holders/HolderHistory'
import { AssignmentDrawer, type Opened } from './AssignmentDrawer'
import { useAssignments } from './useAssignments'

/** Who has a piece today, and who had it before. */
export function Holder({
  thing,
  canEdit,
}: {
  thing: { id: string; organization_id: string; branch_id: string | null }
  canEdit: boolean
}) {
  const { t } = useLanguage()
  const assignments = useAssignments(thing.id)
  // Null keeps the drawer closed. An object opens it, and one whose assignment is null stands for
  // a new handover.
  const [opened, open] = useState<Opened | null>(null)
  // While the data are loading the list is empty, so the button offers to assign the piece, not to
  // hand it on.
  const all = assignments.data ?? []
  const current = holderOn(all, getPolishToday())
  return (
    <>
      <Section
        title={t('equipmentProfile.assignedTo')}
        tools={
          canEdit && (
            <Button variant="plain" onClick={() => open({ assignment: null })}>
              {t(current ? 'equipmentProfile.handOn' : 'equipmentProfile.assignEmployee')}
            </Button>
          )
        }
      >
        <Loaded from={assignments}>
          {() =>
            current ? (
              <HolderCard person={current.profiles} since={current.assigned_date} until={current.return_date}>
                {canEdit && (
                  <Button onClick={() => open({ assignment: current, isReturn: true })}>
                    {t('equipmentProfile.cameBack')}
                  </Button>
                )}
              </HolderCard>
            ) : (
              <p className="k-soft">{t('equipmentProfile.notAssigned')}</p>
            )
          }
        </Loaded>
      </Section>
      <HolderHistory
        title={t('equipmentProfile.assignmentHistory')}
        held={all}
        onOpen={canEdit ? (assignment) => open({ assignment }) : undefined}
      />
      {canEdit && <AssignmentDrawer thing={thing} opened={opened} onClose={() => open(null)} />}
    </>
  )
}
