/*
 * Puts the page header above the list of facility issues, which does its own loading and
 * filtering.
 */
import { useLanguage } from '@/core/texts'
import { PageHeader } from '@/core/ui'
import { FacilityIssueList } from './FacilityIssueList'

export default function FacilityIssues() {
  const { t } = useLanguage()
  return (
    <>
      <PageHeader title={t('facilityIssues.title')} note={t('facilityIssues.subtitle')} />
      <FacilityIssueList />
    </>
  )
}
