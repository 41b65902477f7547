/*
 * Renders a branch's cleanliness controls for the period held in view, which goes both to the
 * query and to Register so that the two agree. Register takes the columns, details and form as
 * functions of a record and gets the list of areas as its child. That list runs on its own query
 * for today, so moving the period leaves it as it is. The areas drawer sits beside Register and
 * opens through state kept here.
 */
import { Check, ListChecks } from 'lucide-react'
import { useState } from 'react'
import { formatMoment } from '@/core/dates'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, Button, type Column, Facts } from '@/core/ui'
import { useRegisterView } from '../registers/period'
import { Register } from '../registers/Register'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { AreasDrawer } from './AreasDrawer'
import { CleanlinessForm } from './CleanlinessForm'
import { assessments, cleaningTypes } from './cleanlinessForm'
import {
  cleanlinessKey,
  type CleanlinessRecord,
  useCheckedToday,
  useCleanlinessAreas,
  useCleanlinessRecords,
} from './useCleanlinessRecords'

/** How clean the branch is: what was checked, and what was found. */
export default function CleanlinessRegisterTab({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const view = useRegisterView()
  const records = useCleanlinessRecords(branchId, view)
  // The same key leads the query key of today's checks in useCheckedToday, so the writes and both
  // reads go by one name; changing it in one place would separate them.
  const { remove } = useRegisterWrites('haccp_cleanliness_records', cleanlinessKey)
  // Without edit permission the second slot gets false instead of the button, and isSettingUp then
  // stays false because nothing else here opens the drawer.
  const { canEdit } = useModulePermissions('haccp')
  const [isSettingUp, setUp] = useState(false)

  const columns: Column<CleanlinessRecord>[] = [
    { key: 'date', head: t('common.date'), phone: 'meta', cell: ({ cleaning_date }) => formatMoment(cleaning_date) },
    { key: 'area', head: t('haccp.area'), phone: 'title', cell: ({ area_name }) => area_name },
    {
      key: 'type',
      head: t('haccp.type'),
      phone: 'meta',
      // The stored value is looked up in the map to find its text, so deep_cleaning is shown
      // through haccp.deepCleaning.
      cell: ({ cleaning_type }) => t(cleaningTypes, cleaning_type),
    },
    {
      key: 'hygiene',
      head: t('haccp.hygiene'),
      // Three checks fold into one cell: a single false among them is enough for the remarks
      // badge. Which one failed can be read in Details, where each has its own row.
      cell: ({ staff_hygiene_check, hand_washing_check, uniform_check }) =>
        staff_hygiene_check && hand_washing_check && uniform_check ? (
          t('common.ok')
        ) : (
          <Badge tone="wrong">{t('common.remarks')}</Badge>
        ),
    },
    {
      key: 'status',
      head: t('common.status'),
      phone: 'state',
      cell: ({ overall_status }) => <Assessment status={overall_status} />,
    },
  ]
  return (
    <>
      <Register
        name={t('haccp.cleanlinessRegister')}
        countKey="haccp.controlsInPeriod"
        newLabel={t('haccp.newCleanlinessControl')}
        newTitle={t('haccp.cleaningControlTitle')}
        editTitle={t('common.edit')}
        empty={t('haccp.noCleanlinessRecords')}
        about={t('haccp.cleanlinessDescription')}
        view={view}
        from={records}
        columns={columns}
        titleOf={({ area_name }) => area_name}
        details={(record) => <Details record={record} />}
        form={(record, onDone) => <CleanlinessForm branchId={branchId} record={record} onDone={onDone} />}
        onRemove={({ id }) => remove(id)}
        second={
          canEdit && (
            <Button icon={ListChecks} onClick={() => setUp(true)}>
              {t('haccp.areas')}
            </Button>
          )
        }
      >
        <Areas branchId={branchId} />
      </Register>
      <AreasDrawer branchId={branchId} open={isSettingUp} onOpenChange={setUp} />
    </>
  )
}

/**
 * Shows an assessment as plain text when satisfactory and as a badge otherwise. Only
 * needs_improvement gets the milder wait tone; any other value, a newly added status included,
 * falls through to wrong.
 */
function Assessment({ status }: { status: string }) {
  const { t } = useLanguage()
  const label = t(assessments, status)
  if (status === 'satisfactory') return label
  return <Badge tone={status === 'needs_improvement' ? 'wait' : 'wrong'}>{label}</Badge>
}

/** Whether the branch's areas were checked today. */
function Areas({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  // The empty default stands in while the areas load, so the length test below works without a
  // check for undefined.
  const { data: areas = [] } = useCleanlinessAreas(branchId)
  const { isChecked, isKnown } = useCheckedToday(branchId)
  // Waiting for isKnown matters: isChecked gives undefined before the records arrive, and every
  // area would briefly appear as pending.
  if (areas.length === 0 || !isKnown) return null
  return (
    <ul className="mt-3 mb-4 flex flex-wrap gap-x-8 gap-y-2">
      {areas.map((area) => (
        <li key={area.id} className="flex items-center gap-2">
          <b>{area.name}</b>
          {isChecked(area) ? (
            <span className="flex items-center gap-1 text-soft">
              <Check aria-hidden size={16} /> {t('haccp.completedToday')}
            </span>
          ) : (
            <Badge tone="wait">{t('haccp.pending')}</Badge>
          )}
        </li>
      ))}
    </ul>
  )
}

/**
 * Lists the facts of one control, leaving out optional ones that are empty. Those rows are written
 * as condition && row, and the explicit comparison or Boolean makes an empty list yield false
 * rather than the number 0. Equipment and surfaces may be null, hence the optional chaining before
 * their length. A chemical joins its name and strength, so Chlor with 2% reads "Chlor 2%", and a
 * blank strength leaves just the name without a trailing space.
 */
function Details({ record }: { record: CleanlinessRecord }) {
  const { t } = useLanguage()
  const { checklist_completed: checklist, chemicals_used: chemicals } = record
  // Gives the three hygiene checks the same wording as the table's combined cell, but one at a
  // time.
  const verdict = (isRight: boolean) => (isRight ? t('common.ok') : <Badge tone="wrong">{t('common.remarks')}</Badge>)
  return (
    <Facts
      facts={[
        [t('common.date'), formatMoment(record.cleaning_date)],
        [t('common.status'), <Assessment key="status" status={record.overall_status} />],
        [t('haccp.type'), t(cleaningTypes, record.cleaning_type)],
        [t('haccp.staffHygiene'), verdict(record.staff_hygiene_check)],
        [t('haccp.handWashing'), verdict(record.hand_washing_check)],
        [t('haccp.uniform'), verdict(record.uniform_check)],
        checklist.length > 0 && [
          t('haccp.checklist'),
          checklist.map(({ item, done }, place) => (
            <span key={place} className="block">
              {done ? item : <Badge tone="wrong">{t('haccp.notDone', { item })}</Badge>}
            </span>
          )),
        ],
        chemicals.length > 0 && [
          t('haccp.usedChemicals'),
          chemicals.map(({ name, concentration }) => [name, concentration].filter(Boolean).join(' ')).join(', '),
        ],
        Boolean(record.equipment_cleaned?.length) && [
          t('haccp.cleanedEquipment'),
          record.equipment_cleaned!.join(', '),
        ],
        Boolean(record.surfaces_cleaned?.length) && [t('haccp.surfacesCleaned'), record.surfaces_cleaned!.join(', ')],
        Boolean(record.corrective_actions) && [t('haccp.correctiveActionsLabel'), record.corrective_actions],
        Boolean(record.notes) && [t('common.notes'), record.notes],
      ]}
    />
  )
}
