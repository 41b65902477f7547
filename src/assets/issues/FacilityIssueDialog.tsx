/*
 * Opens a drawer for one facility issue in one of three ways: an empty form for a new one, a
 * filled form for one that may be changed, and plain facts for one that may only be read. The
 * caller steers it through opened, where null means closed. Both forms and the drawer itself end
 * in onClose.
 */
import { formatMoment } from '@/core/dates'
import { PhoneLink } from '@/core/PhoneLink'
import { useLanguage } from '@/core/texts'
import { Drawer, DrawerContent, Facts, formatMoney, useLast } from '@/core/ui'
import { FacilityIssueForm } from './FacilityIssueForm'
import {
  FACILITY_ISSUE_CATEGORIES,
  FACILITY_ISSUE_PRIORITIES,
  FACILITY_ISSUE_STATUSES,
  type FacilityIssue,
} from './issue'

export interface OpenedIssue {
  /** null for a new one */
  issue: FacilityIssue | null
  /**
   * Matters only for an existing issue; a new one gets the form in either case.
   */
  mayChange: boolean
}

/** A new problem, or one from the list; who may not change it reads it. */
export function FacilityIssueDialog({ opened, onClose }: { opened: OpenedIssue | null; onClose: () => void }) {
  const { t } = useLanguage()
  // On closing, opened becomes null while the drawer still needs a title and content, so these
  // come from the last value. Whether the drawer is open is read from opened itself.
  const shown = useLast(opened)
  if (!shown) return null
  const { issue, mayChange } = shown
  const title = !issue ? t('facilityIssues.addIssue') : mayChange ? t('facilityIssues.editIssue') : issue.title
  return (
    <Drawer open={opened !== null} onOpenChange={onClose}>
      <DrawerContent title={title}>
        {issue && !mayChange ? (
          <ReadIssue issue={issue} />
        ) : (
          <FacilityIssueForm issue={issue ?? undefined} onSuccess={onClose} onCancel={onClose} />
        )}
      </DrawerContent>
    </Drawer>
  )
}

function ReadIssue({ issue }: { issue: FacilityIssue }) {
  const { t } = useLanguage()
  // The actual cost goes first even when it is 0, since ?? passes on only for null or undefined.
  // An estimate of 500 with an actual cost of 0 shows 0.
  const cost = issue.actual_cost ?? issue.estimated_cost
  return (
    <>
      {issue.description && <p className="mb-4 whitespace-pre-line">{issue.description}</p>}
      <Facts
        facts={[
          [t('facilityIssues.status'), t(FACILITY_ISSUE_STATUSES[issue.status])],
          [t('facilityIssues.priority'), t(FACILITY_ISSUE_PRIORITIES[issue.priority])],
          [t('facilityIssues.category'), t(FACILITY_ISSUE_CATEGORIES, issue.category)],
          [t('facilityIssues.branch'), issue.branch_name],
          [t('facilityIssues.reported'), formatMoment(issue.reported_at)],
          [t('facilityIssues.reportedBy'), issue.reported_by_name],
          [t('facilityIssues.contractorName'), issue.contractor_name],
          [
            t('facilityIssues.contractorPhone'),
            issue.contractor_phone && <PhoneLink key="" number={issue.contractor_phone} />,
          ],
          [t('facilityIssues.cost'), cost !== null && formatMoney(cost)],
        ]}
      />
    </>
  )
}
