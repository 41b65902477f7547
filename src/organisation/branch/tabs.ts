import type { ComponentType } from 'react'
import { lazyWithReload } from '@/core/routes'
import type { TextIn } from '@/core/texts'
import { BasicFields } from './basic/BasicFields'
import { CompanyFields } from './company/CompanyFields'
import type { BranchFieldsProps, BranchPanelProps, SavedPanelProps } from './panel'
import { basicColumns, type BranchColumn, companyColumns } from './record'

/** One part of the branch page; its name is the text "branch.tabs" of its value. */
export interface BranchTab {
  value: TextIn<'branch.tabs'>
  /** Fields of the record, all in the page's one form. A branch that does not exist yet has only these. */
  Fields?: ComponentType<BranchFieldsProps>
  columns?: readonly BranchColumn[]
  /**
   * Panels that the page's button saves. They stand inside its form, so a form of their own stands in a dialog.
   * All panels come with a RecordHead, below each other, and are loaded when the part is first opened: lazyWithReload.
   */
  savedPanels?: readonly ComponentType<SavedPanelProps>[]
  /** Panels that save by themselves. */
  panels?: readonly ComponentType<BranchPanelProps>[]
  /** Stands apart at the end of the index. */
  last?: boolean
}

const all: readonly BranchTab[] = [
  { value: 'basic', Fields: BasicFields, columns: basicColumns },
  {
    value: 'invoice',
    Fields: CompanyFields,
    columns: companyColumns,
    panels: [lazyWithReload(() => import('./patterns/InvoicePatternsPanel'))],
  },
  { value: 'categories', panels: [lazyWithReload(() => import('./categories/ExpenseCategoriesPanel'))] },
  {
    value: 'nfc',
    panels: [
      lazyWithReload(() => import('./gps/BranchGpsSettings')),
      lazyWithReload(() => import('./tags/BranchNfcSecuritySettings')),
    ],
  },
  { value: 'devices', panels: [lazyWithReload(() => import('./devices/BranchTrustedDevicesList'))] },
  { value: 'b2b', panels: [lazyWithReload(() => import('./b2b/BranchB2BSettings'))] },
  { value: 'employees', panels: [lazyWithReload(() => import('./employees/BranchEmployees'))] },
  { value: 'hours', savedPanels: [lazyWithReload(() => import('./hours/BranchWorkHoursSettings'))] },
  {
    value: 'staffing',
    savedPanels: [
      lazyWithReload(() => import('./staffing/OrganizationPositionsManager')),
      lazyWithReload(() => import('./staffing/BranchStaffingRequirementsSettings')),
    ],
  },
  { value: 'removal', panels: [lazyWithReload(() => import('./removal/BranchRemoval'))], last: true },
]

/** In the order in which they are shown and saved. */
export const tabs = all.filter(({ Fields, savedPanels, panels }) => Fields || savedPanels?.length || panels?.length)
