/*
 * Lists a branch's food-safety documents and opens, edits and removes them through the shared
 * Register. The rows come from useDocuments, and Register hands a record back to the title, the
 * details, the form and the removal. Validity turns the end date into text or a badge for both the
 * column and the details, so the two agree.
 */
import { formatMoment, shortDay } from '@/core/dates'
import { formatFileSize } from '@/core/files'
import { useLanguage } from '@/core/texts'
import { Badge, Button, type Column, Facts, notify, Row, Rows } from '@/core/ui'
import { Register } from '../registers/Register'
import { documentTypeNames } from './documentForm'
import { DocumentForm } from './DocumentForm'
import { openHaccpDocumentFile } from './storedFile'
import { type HaccpDocument, useDocuments, useDocumentWrites } from './useDocuments'
import { validityOf } from './validity'

/**
 * Has no entry for 'valid', which Validity shows as plain text. Another result of validityOf would
 * need a tone here before it could be shown.
 */
const tones = { expired: 'wrong', due: 'wait' } as const

export function Documents({ branchId }: { branchId: string }) {
  const { t } = useLanguage()
  const documents = useDocuments(branchId)
  const { deleteHaccpDocument } = useDocumentWrites()

  // Built during rendering because the headings are translated. The phone entries give a column
  // its part in the narrow layout; version has none.
  const columns: Column<HaccpDocument>[] = [
    { key: 'title', head: t('haccp.documentName'), phone: 'title', cell: ({ title }) => title },
    {
      key: 'number',
      head: t('haccp.documentNumber'),
      phone: 'meta',
      // Only null and undefined become a dash here.
      cell: ({ document_number }) => document_number ?? '—',
    },
    {
      key: 'type',
      head: t('haccp.documentType'),
      phone: 'meta',
      cell: ({ document_type }) => t(documentTypeNames, document_type),
    },
    { key: 'version', head: t('haccp.documentVersion'), cell: ({ version }) => version || '—' },
    { key: 'validity', head: t('haccp.validity'), phone: 'state', cell: (document) => <Validity {...document} /> },
  ]
  // The form gets the record from Register and passes it on unchanged, null for a new document,
  // while the branch comes from this component.
  return (
    <Register
      name={t('haccp.documentsList')}
      newLabel={t('haccp.addDocument')}
      newTitle={t('haccp.documentEntry')}
      empty={t('haccp.noDocuments')}
      emptyText={t('haccp.documentsDescription')}
      from={documents}
      columns={columns}
      titleOf={({ title }) => title}
      details={(document) => <Details document={document} />}
      form={(record, onDone) => <DocumentForm branchId={branchId} record={record} onDone={onDone} />}
      onRemove={({ id }) => deleteHaccpDocument(id)}
    />
  )
}

/**
 * A null end date means that the document does not run out, so it has to be answered before
 * shortDay and validityOf, which work on a date.
 */
function Validity({ valid_to }: Pick<HaccpDocument, 'valid_to'>) {
  const { t } = useLanguage()
  if (valid_to === null) return t('haccp.indefinite')
  const text = t('haccp.validUntilDate', { date: shortDay(valid_to) })
  const validity = validityOf(valid_to)
  // Testing for 'valid' first also narrows the type, so that tones can be indexed. An 'expired'
  // document gets the 'wrong' tone and a 'due' one 'wait', both around the same text.
  return validity === 'valid' ? text : <Badge tone={tones[validity]}>{text}</Badge>
}

function Details({ document }: { document: HaccpDocument }) {
  const { t } = useLanguage()
  const { file_url, file_name, file_size, tags, description, valid_from } = document
  // The rejection is caught here because the button does not wait for the promise. The console
  // keeps the cause, while the user sees a general message. The button exists only when file_url
  // is set.
  const open = () =>
    openHaccpDocumentFile(file_url).catch((error: unknown) => {
      console.error('Error previewing file:', error)
      notify.error(t('common.error'))
    })
  // Tags ['a', 'b'] read 'a, b'. With no tags or an empty list, Boolean gives false in place of
  // the whole fact, where the bare length would leave a 0. The description keeps its line breaks
  // through whitespace-pre-line.
  return (
    <div className="grid gap-5">
      <Rows>
        {file_url ? (
          <Row title={file_name ?? t('common.document')} note={file_size && formatFileSize(file_size)}>
            <Button onClick={open}>{t('common.preview')}</Button>
          </Row>
        ) : (
          <Row title={t('haccp.noFileAttached')} />
        )}
      </Rows>
      {description && <p className="whitespace-pre-line">{description}</p>}
      <Facts
        facts={[
          [t('haccp.validity'), <Validity key="validity" {...document} />],
          [t('haccp.validFrom'), valid_from && shortDay(valid_from)],
          [t('haccp.documentType'), t(documentTypeNames, document.document_type)],
          [t('haccp.documentNumber'), document.document_number],
          [t('haccp.version'), document.version],
          Boolean(tags?.length) && [t('haccp.tagsLabel'), tags!.join(', ')],
          [t('common.created'), formatMoment(document.created_at)],
        ]}
      />
    </div>
  )
}
