import { UserRound } from 'lucide-react'
import { useState } from 'react'
import { getPolishToday, shortDay, writeDay } from '@/core/dates'
import { PageLink } from '@/core/routes/PageLink'
import { useLanguage } from '@/core/texts'
import { Avatar, Button, Loaded, Row, Rows, Section } from '@/core/ui'
import { holderOn } from './assignment'
import { AssignmentDrawer, type Opened } from './AssignmentDrawer'
import { type Assignment, useAssignments } from './useAssignments'

const SHOWN_FIRST = 3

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
  const [opened, open] = useState<Opened | null>(null)
  const [isWhole, showWhole] = useState(false)
  const today = getPolishToday()
  const current = holderOn(assignments.data ?? [], today)
  const all = assignments.data ?? []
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
              <Current
                assignment={current}
                onReturn={canEdit ? () => open({ assignment: current, isReturn: true }) : undefined}
              />
            ) : (
              <p className="k-soft">{t('equipmentProfile.notAssigned')}</p>
            )
          }
        </Loaded>
      </Section>
      {all.length > 0 && (
        <Section title={t('equipmentProfile.assignmentHistory')}>
          <Rows>
            {(isWhole ? all : all.slice(0, SHOWN_FIRST)).map((assignment) => (
              <Row
                key={assignment.id}
                title={assignment.profiles?.full_name || t('equipmentProfile.noName')}
                note={[spanOf(assignment, t('equipmentProfile.from')), assignment.notes].filter(Boolean).join(', ')}
                onOpen={canEdit ? () => open({ assignment }) : undefined}
              />
            ))}
          </Rows>
          {!isWhole && all.length > SHOWN_FIRST && (
            <Button className="mt-3" onClick={() => showWhole(true)}>
              {t('equipmentProfile.showAll')} ({all.length})
            </Button>
          )}
        </Section>
      )}
      {canEdit && <AssignmentDrawer thing={thing} opened={opened} onClose={() => open(null)} />}
    </>
  )
}

const spanOf = ({ assigned_date, return_date }: Assignment, from: string) =>
  return_date ? `${shortDay(assigned_date)} – ${shortDay(return_date)}` : `${from} ${shortDay(assigned_date)}`

function Current({ assignment, onReturn }: { assignment: Assignment; onReturn?: () => void }) {
  const { t, locale } = useLanguage()
  const { profiles: person, assigned_date, return_date } = assignment
  return (
    <div className="grid grid-cols-[auto_minmax(0,1fr)] gap-x-4 gap-y-3 text-sm">
      <Avatar>
        <UserRound aria-hidden />
      </Avatar>
      <div>
        <b className="text-base">{person?.full_name || t('equipmentProfile.noName')}</b>
        {person?.email && <p className="truncate">{person.email}</p>}
        <p className="k-soft">
          {t('equipmentProfile.from')} {writeDay(assigned_date, locale)}
          {return_date && `, ${t('equipmentProfile.until')} ${writeDay(return_date, locale)}`}
        </p>
      </div>
      <div className="col-span-2 flex flex-wrap gap-2">
        {onReturn && <Button onClick={onReturn}>{t('equipmentProfile.cameBack')}</Button>}
        {person && (
          <PageLink className="k-btn" to={`/dashboard/employees/${person.id}`}>
            {t('equipmentProfile.viewProfile')}
          </PageLink>
        )}
      </div>
    </div>
  )
}
