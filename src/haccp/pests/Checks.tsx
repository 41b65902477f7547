/*
 * Shows the history of one station's checks as a paged list and lets people with the permission
 * correct or delete a check. The whole list arrives at once from useChecks, and Loaded passes it
 * on when it is there; pages are then cut from it in memory, so the page number is plain local
 * state. Editing is handed up through onEdit, while deleting happens here after a question. State
 * turns each check into the value shown in its row.
 */
import { shortDay } from '@/core/dates'
import { Pencil, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Badge, confirm, DropdownMenuItem, Loaded, Pages, Row, Rows } from '@/core/ui'
import { REGISTER_PAGE_SIZE } from '../registers/period'
import { conditions } from './stationForms'
import { type Check, useChecks, useCheckWrites } from './useStations'

/** What the branch saw at a station, the last time first. */
export function Checks({
  branchId,
  stationId,
  onEdit,
}: {
  branchId: string
  stationId: string
  onEdit: (check: Check) => void
}) {
  const { t } = useLanguage()
  const { canEdit, canDelete } = useModulePermissions('haccp')
  // Nothing is sorted here: the rows keep the order in which the hook returns them.
  const checks = useChecks(branchId, stationId)
  const { remove } = useCheckWrites()
  // Pages count from 1, hence the page - 1 in the slice below. With a page size of 10, page 2
  // would take the indexes 10 to 19, and a last page with fewer rows just ends sooner.
  const [page, setPage] = useState(1)
  const ask = async ({ id }: Check) => {
    const isSure = await confirm({
      title: t('common.confirm'),
      text: t('common.deleteConfirmDescription'),
      action: t('common.delete'),
    })
    if (isSure) await remove(id)
  }
  return (
    <Loaded from={checks}>
      {(all) =>
        all.length === 0 ? (
          <p className="text-soft">{t('haccp.noRecords')}</p>
        ) : (
          <>
            <Rows aria-label={t('common.history')}>
              {all.slice((page - 1) * REGISTER_PAGE_SIZE, page * REGISTER_PAGE_SIZE).map((check) => (
                <Row
                  key={check.id}
                  title={shortDay(check.check_date)}
                  value={<State check={check} />}
                  note={[check.activity_details, check.bait_replaced && t('haccp.baitReplaced'), check.notes]
                    .filter(Boolean)
                    .join(', ')}
                >
                  {(canEdit || canDelete) && (
                    <ActionMenu>
                      {canEdit && (
                        <DropdownMenuItem icon={Pencil} onClick={() => onEdit(check)}>
                          {t('common.edit')}
                        </DropdownMenuItem>
                      )}
                      {canDelete && (
                        <DropdownMenuItem icon={Trash2} onClick={() => ask(check)}>
                          {t('common.delete')}
                        </DropdownMenuItem>
                      )}
                    </ActionMenu>
                  )}
                </Row>
              ))}
            </Rows>
            <Pages page={page} pageSize={REGISTER_PAGE_SIZE} total={all.length} onPageChange={setPage} />
          </>
        )
      }
    </Loaded>
  )
}

/**
 * Gathers what is wrong and falls back to one plain word when nothing is. A damaged station with
 * pest activity gives two badges, a good one without activity gives no badge.
 */
function State({ check }: { check: Check }) {
  const { t } = useLanguage()
  // A part that is in order leaves false here, which the filter takes out. The words also serve as
  // React keys, so the two texts have to differ.
  const wrong = [
    check.activity_detected && t('haccp.pestActivity'),
    check.station_condition !== 'good' && t(conditions[check.station_condition]),
  ].filter((word) => word !== false)
  if (wrong.length === 0) return t('haccp.good')
  return (
    <span className="grid justify-items-end gap-1 py-1">
      {wrong.map((word) => (
        <Badge key={word} tone="wrong">
          {word}
        </Badge>
      ))}
    </span>
  )
}
