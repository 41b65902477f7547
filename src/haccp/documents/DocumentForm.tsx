/*
 * Adds or edits a food-safety document together with its attachment. The form's file field holds
 * only the path, name and size, while the File itself waits in local state; saving hands over
 * both. Attachment shows that field as either a drop area or a row, and reports back through
 * callbacks, so it keeps no state of its own.
 */
import { Trash2 } from 'lucide-react'
import { useState } from 'react'
import { compressImage, formatFileSize } from '@/core/files'
import { useLanguage } from '@/core/texts'
import {
  DateInput,
  FieldRow,
  FileDrop,
  FormField,
  IconButton,
  More,
  notify,
  Row,
  Rows,
  Select,
  Textarea,
  TextInput,
} from '@/core/ui'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import {
  documentSchema,
  documentTypeNames,
  documentTypes,
  emptyDocument,
  enteredFrom,
  type NamedFile,
} from './documentForm'
import { type ChosenFile, placeFor } from './storedFile'
import { type HaccpDocument, useDocumentWrites } from './useDocuments'

export function DocumentForm({
  branchId,
  record,
  onDone,
}: {
  branchId: string
  /**
   * Null means a new document; the save label, the opened extra fields and the last argument of
   * the save depend on it.
   */
  record: HaccpDocument | null
  onDone: () => void
}) {
  const { t } = useLanguage()
  // Gives the id that the save uses for a new and for an existing document alike, so the form
  // never has to ask which of the two it has.
  const { id, form } = useRecordForm('haccp_documents', record, documentSchema, emptyDocument(), enteredFrom)
  // Kept beside the form because the form's value describes the file but does not contain its
  // bytes. It is null until a file is chosen here, which is also the case when a stored document
  // is edited and its attachment left alone.
  const [chosen, choose] = useState<ChosenFile | null>(null)
  const { saveHaccpDocument } = useDocumentWrites()
  // The save passes the values from before the edit only for an existing record; undefined marks a
  // new one. The extra fields start open when editing, so that details already filled in are not
  // hidden.
  return (
    <RecordForm
      form={form}
      save={(entered, _, before) => saveHaccpDocument(id, branchId, entered, chosen, record ? before : undefined)}
      saveLabel={t(record ? 'common.save' : 'haccp.addDocument')}
      onDone={onDone}
    >
      <FormField form={form} name="title" label={t('haccp.documentName')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="document_type" label={t('haccp.documentType')}>
        {(field) => (
          <Select {...field} options={documentTypes.map((value) => ({ value, label: t(documentTypeNames, value) }))} />
        )}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="valid_from" label={t('haccp.validFrom')}>
          {(field) => <DateInput {...field} />}
        </FormField>
        <FormField form={form} name="valid_to" label={t('haccp.validUntil')}>
          {(field) => <DateInput {...field} ahead />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="file" label={t('haccp.attachment')}>
        {({ value, onValueChange }) => (
          <Attachment
            file={value}
            onRemove={() => onValueChange(null)}
            onChoose={async (original) => {
              // Has to come first: the path, the name and the size below are all taken from the
              // compressed file, not from the one that was picked.
              const file = await compressImage(original)
              // The place is settled here, before anything is saved, so that the form's value and
              // the chosen file name the same path.
              const path = placeFor(branchId, file)
              choose({ path, file })
              // Despite its name, file_url receives the storage path. Setting the value also makes
              // Attachment change from the drop area to the file's row.
              onValueChange({ file_url: path, file_name: file.name, file_size: file.size })
            }}
          />
        )}
      </FormField>
      <More title={t('haccp.more')} open={record !== null}>
        <div className="k-form">
          <FieldRow columns={2}>
            <FormField form={form} name="document_number" label={t('haccp.documentNumber')}>
              {(field) => <TextInput {...field} />}
            </FormField>
            <FormField form={form} name="version" label={t('haccp.documentVersion')}>
              {(field) => <TextInput {...field} />}
            </FormField>
          </FieldRow>
          <FormField form={form} name="description" label={t('common.description')}>
            {(field) => <Textarea {...field} />}
          </FormField>
          <FormField form={form} name="tags" label={t('haccp.tagsLabel')} help={t('haccp.byCommas')}>
            {(field) => <TextInput {...field} />}
          </FormField>
        </div>
      </More>
    </RecordForm>
  )
}

/**
 * In bytes: 50 * 1024 * 1024 = 52,428,800. It is measured on the file as picked, before any
 * compression.
 */
const LARGEST = 50 * 1024 * 1024

/**
 * Offers the drop area only while there is no file, so an attachment is replaced by removing it
 * and then choosing another.
 */
function Attachment({
  file,
  onChoose,
  onRemove,
}: {
  file: NamedFile | null
  /**
   * The promise is not waited for. The drop area stays until the compression is done and a value
   * comes back through the file prop.
   */
  onChoose: (file: File) => Promise<void>
  onRemove: () => void
}) {
  const { t } = useLanguage()
  // The list may be empty, hence the test of its first entry before onChoose is called.
  if (!file)
    return (
      <FileDrop
        maxFiles={1}
        maxSize={LARGEST}
        onFiles={([chosen]) => void (chosen && onChoose(chosen))}
        onRefused={() => notify.error(t('haccp.fileTooLarge'))}
      >
        <strong>{t('haccp.chooseFile')}</strong>
      </FileDrop>
    )
  // A file without a stored name gets the general word for a document, and a null size leaves the
  // note out.
  return (
    <Rows>
      <Row title={file.file_name ?? t('common.document')} note={file.file_size && formatFileSize(file.file_size)}>
        <IconButton icon={Trash2} label={t('haccp.removeFile')} onClick={onRemove} />
      </Row>
    </Rows>
  )
}
