/*
 * Shows the general documents of an employee by handing DocumentFiles their table, the owner and a
 * text for an empty list.
 */
import { useLanguage } from '@/core/texts'
import { DocumentFiles } from './DocumentFiles'
import type { EmployeeHere } from './kinds'

export default function EmployeeDocumentsTab({ userId, organizationId }: EmployeeHere) {
  const { t } = useLanguage()
  return (
    <DocumentFiles
      table="employee_documents"
      userId={userId}
      organizationId={organizationId}
      empty={t('employee.noDocuments')}
    />
  )
}
