/*
 * Sums up one stored row of a template for reading only: a short wording beside the title, and the
 * single values as facts inside. The wording comes from the same hook as on the cards where rights
 * are edited, so both describe a module alike.
 */
import type { Row } from '@/core/client/tables'
import { useLanguage } from '@/core/texts'
import { Facts, More } from '@/core/ui'
import { useRightsInWords } from './useRightsInWords'

const flags = [
  ['can_view', 'permissionTemplates.viewing'],
  ['can_create', 'permissionTemplates.adding'],
  ['can_edit', 'permissionTemplates.editing'],
  ['can_delete', 'permissionTemplates.deleting'],
  ['scope_all_branches', 'permissionTemplates.allBranches'],
  ['scope_own_records', 'permissionTemplates.ownRecords'],
] as const

/**
 * Two stored values, 'branch_public' and 'all', share one text, so the summary does not tell them
 * apart.
 */
const visibilities = {
  own: 'permissionTemplates.employeeVisibilityOwn',
  branch: 'permissionTemplates.employeeVisibilityBranch',
  branch_public: 'permissionTemplates.employeeVisibilityAll',
  all: 'permissionTemplates.employeeVisibilityAll',
} as const

/** What a template grants in one module; the entries of a template close each other. */
export function TemplateModuleSummary({ templateId, row }: { templateId: string; row: Row<'template_modules'> }) {
  const { t } = useLanguage()
  const inWords = useRightsInWords()(row.module_name, row)
  const isEmployees = row.module_name === 'employees'
  // Rows that do not apply become false. A date_range_limit of null or 0 gives no row for days,
  // and the scope of editing needs the employees module, can_edit and a scope that is not null.
  return (
    <More
      title={t(`modules.${row.module_name}`) || row.module_name}
      note={inWords && [inWords.does, inWords.where].filter(Boolean).join(', ')}
      group={templateId}
      late
    >
      <Facts
        facts={[
          ...flags.map(([column, label]): [string, string] => [t(label), row[column] ? '✓' : '✗']),
          Boolean(row.date_range_limit) && [t('permissionTemplates.daysLimit'), row.date_range_limit],
          isEmployees && [t('permissionTemplates.employeeVisibility'), t(visibilities[row.employee_visibility_scope])],
          isEmployees &&
            row.can_edit &&
            row.edit_scope !== null && [
              t('permissions.editScope'),
              t(row.edit_scope === 'basic' ? 'permissions.editScopeBasic' : 'permissions.editScopeFull'),
            ],
        ]}
      />
    </More>
  )
}
