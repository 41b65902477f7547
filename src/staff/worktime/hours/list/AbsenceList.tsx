/*
 * Shows one page of absence days as a table with a pager below, both fed from the query result
 * that the parent hands in. The parent also holds the page number and builds the path for editing,
 * while deleting is handled here from the question to the final notice. Until data has come, the
 * table gets no rows and the pager a total of 0.
 */
import { shortDay } from '@/core/dates'
import { Pencil, Trash2 } from 'lucide-react'
import { useNavigate } from 'react-router'
import { usePermissions } from '@/core/permissions'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { type Column, confirm, EmptyState, IconButton, notify, Pages, Table } from '@/core/ui'
import { type Absence, type useAbsences, useDeleteAbsence } from '../useAbsences'
import { WORK_HOURS_PAGE_SIZE } from '../useTimesheets'

/** Days of absence, one by one. */
export function AbsenceList({
  from,
  page,
  onPageChange,
  editPath,
}: {
  from: ReturnType<typeof useAbsences>
  page: number
  onPageChange: (page: number) => void
  /** Where a day is changed. */
  editPath: (id: string) => string
}) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { hasModulePermission } = usePermissions()
  const deleteAbsence = useDeleteAbsence()
  // Asks first, and a refusal ends it silently. The button drops the promise, so a failed deletion
  // has to be caught in here or nobody would hear of it.
  const remove = async (id: string) => {
    const isSure = await confirm({
      title: t('workHoursPage.confirmDeleteAbsence'),
      action: t('workHoursPage.deleteAbsence'),
      keep: t('workHoursForm.cancel'),
    })
    if (!isSure) return
    try {
      await deleteAbsence(id)
    } catch (error) {
      // Returning here keeps the success notice from following the error.
      return void notify.error(`${t('workHoursPage.errorDeletingAbsence')}: ${failureText(error)}`)
    }
    notify.success(t('workHoursPage.absenceDeleted'))
  }
  const columns: Column<Absence>[] = [
    {
      key: 'employee',
      head: t('workHoursPage.employee'),
      phone: 'title',
      cell: ({ user_name }) => user_name,
    },
    {
      key: 'date',
      head: t('workHoursPage.date'),
      phone: 'meta',
      cell: ({ leave_date }) => shortDay(leave_date),
    },
    {
      key: 'type',
      head: t('workHoursPage.type'),
      phone: 'meta',
      cell: ({ schedule_type: type }) => t('workHoursPage.absenceTypes', type),
    },
    {
      key: 'notes',
      head: t('workHoursPage.notes'),
      phone: 'meta',
      // A note of two lines is shown on one: "flu" and "back Monday" become "flu, back Monday".
      cell: ({ notes }) => notes?.replace('\n', ', '),
    },
    {
      key: 'actions',
      head: t('workHoursPage.actions'),
      tools: true,
      // Without the right the buttons stay in place but disabled; editing and deleting are
      // separate rights, checked one by one.
      cell: ({ leave_id }) => (
        <>
          <IconButton
            icon={Pencil}
            label={t('workHoursPage.editAbsence')}
            disabled={!hasModulePermission('work_hours', 'edit')}
            onClick={() => void navigate(editPath(leave_id))}
          />
          <IconButton
            icon={Trash2}
            label={t('workHoursPage.deleteAbsence')}
            disabled={!hasModulePermission('work_hours', 'delete')}
            onClick={() => void remove(leave_id)}
          />
        </>
      ),
    },
  ]
  return (
    <>
      <Table
        aria-label={t('workHoursPage.absences')}
        rows={from.data?.rows}
        from={from}
        columns={columns}
        rowKey={({ leave_id }) => leave_id}
        empty={<EmptyState title={t('workHoursPage.noAbsences')} />}
      />
      <Pages
        from={from}
        page={page}
        pageSize={WORK_HOURS_PAGE_SIZE}
        total={from.data?.total ?? 0}
        onPageChange={onPageChange}
      />
    </>
  )
}
