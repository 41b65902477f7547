const scans = { 'application/pdf': ['.pdf'], 'image/jpeg': ['.jpg', '.jpeg'], 'image/png': ['.png'] }
const letters = {
  'application/msword': ['.doc'],
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document': ['.docx'],
}

/** The files of an employee by the table that lists them. */
export const documentKinds = {
  employee_documents: {
    folder: 'documents',
    right: 'documents_tab',
    /** the group that words the kind's messages */
    texts: 'employee',
    add: 'employee.addDocument',
    accept: { ...scans, ...letters },
  },
  employee_zus_documents: {
    folder: 'zus',
    right: 'zus_tab',
    texts: 'zusTab',
    add: 'zusTab.addStudentCard',
    accept: scans,
  },
  employee_sanepid_documents: {
    folder: 'sanepid',
    right: 'sanepid_tab',
    texts: 'sanepidTab',
    add: 'sanepidTab.addAttachments',
    accept: scans,
  },
} as const

export type DocumentTable = keyof typeof documentKinds

/** An employee as one company has him. */
export interface EmployeeHere {
  userId: string
  organizationId: string
}

export const DOCUMENTS_BUCKET = 'employee-documents'
