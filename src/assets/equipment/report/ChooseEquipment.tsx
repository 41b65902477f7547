/*
 * Lets the user search for a piece and pick the one to report. The search text lives with the
 * parent: typing goes up through onSearch, comes back as search and feeds useReportable, whose
 * result fills the rows. Code, serial number and branch are joined under each title, and those
 * that are missing leave no separator behind.
 */
import { useLanguage } from '@/core/texts'
import { Loaded, Row, Rows, SearchInput } from '@/core/ui'
import { nameOf } from '../record/equipment'
import { EquipmentStatusBadge } from '../record/status'
import type { Reported } from './ReportIssueDialog'
import { useReportable } from './useReport'

export function ChooseEquipment({
  search,
  onSearch,
  onChoose,
}: {
  search: string
  onSearch: (text: string) => void
  /**
   * Receives just the id, brand and model of the pressed row, not the whole record.
   */
  onChoose: (thing: Reported) => void
}) {
  const { t } = useLanguage()
  const found = useReportable(search)
  return (
    <div className="grid gap-3">
      <p className="k-soft">{t('equipment.selectEquipmentToReport')}</p>
      <SearchInput
        aria-label={t('equipment.search')}
        placeholder={t('equipment.search')}
        delay={200}
        value={search}
        onValueChange={onSearch}
      />
      <Loaded from={found}>
        {(things) =>
          things.length === 0 ? (
            <p className="k-soft py-4">{t('equipment.noEquipment')}</p>
          ) : (
            <Rows>
              {things.map((thing) => (
                <Row
                  key={thing.equipment_id}
                  title={`${thing.equipment_type} ${nameOf(thing)}`}
                  note={[thing.unique_code, thing.serial_number, thing.branch_name].filter(Boolean).join(' • ')}
                  value={<EquipmentStatusBadge status={thing.status} />}
                  onOpen={() => onChoose({ id: thing.equipment_id, brand: thing.brand, model: thing.model })}
                />
              ))}
            </Rows>
          )
        }
      </Loaded>
    </div>
  )
}
