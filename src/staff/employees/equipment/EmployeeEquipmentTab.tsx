/*
 * Lists the equipment an employee holds, one section for each assignment, with a link that
 * searches for the piece on the equipment page. useEquipment supplies the assignments in force;
 * each is then paired with its piece, and the status of the piece is worded through a fixed table.
 * Nothing can be changed here.
 */
import { Link } from 'react-router'
import { shortDay } from '@/core/dates'
import { type TextKey, useLanguage } from '@/core/texts'
import { Badge, EmptyState, Facts, Loaded, Section } from '@/core/ui'
import type { EmployeeHere } from '../documents/kinds'
import { useEquipment } from './useEquipment'

/**
 * The keys are compared with the stored status letter for letter, so a new status needs an entry
 * here to get a translated word.
 */
const states: Record<string, { key: TextKey; tone?: 'wrong' }> = {
  dobry: { key: 'equipmentList.statusGood' },
  zepsuty: { key: 'equipmentList.statusBroken', tone: 'wrong' },
  w_serwisie: { key: 'equipmentList.statusInService' },
  sprzedany: { key: 'equipmentList.statusSold' },
  zniszczony: { key: 'equipmentList.statusDestroyed' },
}

/** Equipment is lent and taken back where the company keeps it; here one sees what the employee has. */
export default function EmployeeEquipmentTab(employee: EmployeeHere) {
  const { t } = useLanguage()
  const equipment = useEquipment(employee)
  return (
    <Loaded from={equipment}>
      {(assignments) => {
        // a piece that this reader may not see is left out
        const held = assignments.flatMap(({ equipment: piece, ...assignment }) =>
          piece ? { piece, ...assignment } : [],
        )
        // Counted after the filter, so an employee whose pieces are all hidden from this reader
        // also gets the empty text.
        if (held.length === 0)
          return (
            <EmptyState title={t('equipmentList.noAssignedEquipment')}>{t('equipmentList.comesByItself')}</EmptyState>
          )
        // This id is the assignment's: only the piece was taken out of the row, and its own id
        // stays inside it.
        return held.map(({ id, piece, assigned_date, notes }) => {
          // A status without an entry gives undefined; the badge then shows the stored word as it
          // is, with no tone.
          const state = states[piece.status]
          // The code is encoded for the link, so that a character such as & or # stays part of the
          // search instead of ending it.
          return (
            <Section
              key={id}
              title={
                <>
                  {piece.brand} {piece.model} <Badge tone={state?.tone}>{state ? t(state.key) : piece.status}</Badge>
                </>
              }
              tools={
                <Link
                  className="k-btn k-btn--plain"
                  to={`/dashboard/equipment?search=${encodeURIComponent(piece.unique_code)}`}
                >
                  {t('equipmentList.show')}
                </Link>
              }
            >
              <Facts
                facts={[
                  [t('equipmentList.code'), piece.unique_code],
                  piece.serial_number !== null && [t('equipmentList.serialNumber'), piece.serial_number],
                  [t('equipmentList.type'), piece.equipment_type],
                  [t('equipmentList.branch'), piece.branches?.name],
                  [t('equipmentList.assignedOn'), shortDay(assigned_date)],
                  Boolean(notes) && [t('equipmentList.notes'), notes],
                ]}
              />
            </Section>
          )
        })
      }}
    </Loaded>
  )
}
