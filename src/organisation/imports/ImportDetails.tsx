/*
 * Shows one import in a dialog: its totals, then a table of what happened to each row. The parent
 * opens it by passing an import and closes it by passing null. The totals come from that import,
 * while the rows are fetched by its ID once the content is rendered. If rows failed, a button
 * saves them through saveFailedRows.
 */
import { Check, Download } from 'lucide-react'
import { useLanguage } from '@/core/texts'
import {
  Badge,
  Button,
  type Column,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Facts,
  Section,
  Table,
  useLast,
} from '@/core/ui'
import { saveFailedRows } from './failedRows'
import { formatImportDate } from './importDate'
import { type Import, type ImportedRow, useImportedRows } from './useImports'

export function ImportDetails({ of, onClose }: { of: Import | null; onClose: () => void }) {
  const { t } = useLanguage()
  // Whether the dialog is open follows from `of`, but its content from `shown`, so the two can
  // differ while it closes. New content should also read from `shown` and stay behind its null
  // check.
  const shown = useLast(of)
  return (
    <Dialog open={of !== null} onOpenChange={onClose}>
      <DialogContent size="full" closeOnOutsideClick>
        <DialogHeader>
          <DialogTitle>{t('settings.importDetailsTitle')}</DialogTitle>
        </DialogHeader>
        {shown && (
          <div>
            <Facts
              facts={[
                [t('settings.importFile'), shown.file_name],
                [t('settings.importDate'), formatImportDate(shown.import_date)],
                [t('settings.importTotalRows'), shown.total_rows],
                [t('settings.importSuccessRows'), shown.successful_rows],
                [t('settings.importFailedRows'), shown.failed_rows],
              ]}
            />
            <ImportedRows id={shown.id} />
          </div>
        )}
        {shown && shown.failed_rows > 0 && (
          <DialogFooter>
            <Button icon={Download} onClick={() => saveFailedRows(shown)}>
              {t('importHistory.again')}
            </Button>
          </DialogFooter>
        )}
      </DialogContent>
    </Dialog>
  )
}

/**
 * A component of its own, so that the hook for the rows runs only when there is an import and an
 * ID to ask for.
 */
function ImportedRows({ id }: { id: string }) {
  const { t } = useLanguage()
  const rows = useImportedRows(id)
  const columns: Column<ImportedRow>[] = [
    { key: 'row', head: '#', cell: ({ row }) => row },
    { key: 'email', head: t('settings.importEmail'), phone: 'title', cell: ({ email }) => <b>{email}</b> },
    {
      key: 'status',
      head: t('common.status'),
      phone: 'state',
      // Anything other than success is shown as an error, including a status that is not known
      // here.
      cell: ({ status }) =>
        status === 'success' ? (
          <Badge icon={Check}>{t('settings.importStatusSuccess')}</Badge>
        ) : (
          <Badge tone="wrong">{t('settings.importStatusError')}</Badge>
        ),
    },
    {
      key: 'message',
      head: t('settings.importMessage'),
      phone: 'meta',
      className: 'text-left!',
      // The default covers rows without a list of attachment errors, so the length can be read.
      // Such errors are shown whatever the status is: a row can have succeeded while an attachment
      // of it did not. The key joins type and url, because neither alone need be unique within a
      // row.
      cell: ({ message, attachmentErrors = [] }) => (
        <div className="whitespace-normal">
          {message}
          {attachmentErrors.length > 0 && (
            <>
              <p className="text-amber">{t('settings.importAttachmentErrors')}:</p>
              <ul>
                {attachmentErrors.map(({ type, url, error }) => (
                  <li key={`${type} ${url}`} className="break-all">
                    • {type}: {url} - {error}
                  </li>
                ))}
              </ul>
            </>
          )}
        </div>
      ),
    },
  ]
  // The table gets the data and also the whole query, from which it can tell loading and failure
  // from an empty result. The key of a row joins its number and its email, so two rows with the
  // same email remain distinct.
  return (
    <Section title={t('settings.importRecordDetails')}>
      <Table
        rows={rows.data}
        from={rows}
        columns={columns}
        rowKey={({ row, email }) => `${row} ${email}`}
        empty={t('common.noData')}
      />
    </Section>
  )
}
