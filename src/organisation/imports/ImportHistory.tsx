/*
 * Lists past imports of employee files with their date, author and counts, and opens the details
 * of the one that is chosen. The chosen import is the only state: the table sets it, ImportDetails
 * shows it, and closing the dialog sets it back to null. With no imports yet, an empty state
 * stands in the table's place.
 */
import { FileText } from 'lucide-react'
import { useState } from 'react'
import { Link } from 'react-router'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, EmptyState, PageHeader, Table } from '@/core/ui'
import { formatImportDate } from './importDate'
import { ImportDetails } from './ImportDetails'
import { type Import, useImports } from './useImports'

/** What became of the files of employees that were imported. */
export default function ImportHistory() {
  const { t } = useLanguage()
  const imports = useImports()
  // Used only for the link to the employees in the empty state, so that nobody is sent to a page
  // they may not view. It does not guard the list itself.
  const { canView } = useModulePermissions('employees')
  // Holds the row itself and not its ID, so the dialog needs no lookup for the totals; they stay
  // as they were when it was opened.
  const [opened, setOpened] = useState<Import | null>(null)
  const columns: Column<Import>[] = [
    { key: 'file', head: t('settings.importFile'), phone: 'title', cell: ({ file_name }) => <b>{file_name}</b> },
    {
      key: 'date',
      head: t('settings.importDate'),
      phone: 'meta',
      cell: ({ import_date }) => formatImportDate(import_date),
    },
    {
      key: 'by',
      head: t('importHistory.by'),
      phone: 'meta',
      // Joined with || and not ??, so an empty name also falls through to the email, and an import
      // without a known author ends at the text for unknown.
      cell: ({ imported_by }) => imported_by?.full_name || imported_by?.email || t('common.unknown'),
    },
    { key: 'total', head: t('settings.importTotalRows'), number: true, cell: ({ total_rows }) => total_rows },
    {
      key: 'done',
      head: t('settings.importSuccessRows'),
      number: true,
      phone: 'sum',
      cell: ({ successful_rows }) => successful_rows,
    },
    {
      key: 'failed',
      head: t('settings.importFailedRows'),
      number: true,
      phone: 'state',
      // With 0 failed rows the cell is false, which React renders as nothing, so only imports with
      // failures carry a badge. The comparison matters: failed_rows && … would print the 0.
      cell: ({ failed_rows }) => failed_rows > 0 && <Badge tone="wrong">{failed_rows}</Badge>,
    },
  ]
  // ImportDetails stays mounted with `of` at null instead of being rendered on demand, so it can
  // still show its content while the dialog closes.
  return (
    <>
      <PageHeader title={t('importHistory.title')} />
      <p className="k-soft mb-4">{t('importHistory.text')}</p>
      <Table
        rows={imports.data}
        from={imports}
        columns={columns}
        onOpen={setOpened}
        aria-label={t('importHistory.title')}
        empty={
          <EmptyState
            icon={FileText}
            title={t('settings.importEmployeesNoHistory')}
            action={
              canView && (
                <Link className="k-btn" to="/dashboard/employees">
                  {t('importHistory.toEmployees')}
                </Link>
              )
            }
          />
        }
      />
      <ImportDetails of={opened} onClose={() => setOpened(null)} />
    </>
  )
}
