/*
 * Renders the notes field, a list of the day's printouts with the state of their scans, and the
 * corrections once a report is filed. The list is worked out from the sales values on each render,
 * so a platform's row comes and goes with its amount. Each row looks for its type first among the
 * pending attachments, then among the stored ones.
 */
import { Check } from 'lucide-react'
import { DELIVERY_PLATFORMS } from '@/core/constants'
import { useLanguage } from '@/core/texts'
import { Badge, Field, Row, Rows, Section, Textarea } from '@/core/ui'
import type { AttachmentType } from '../attachments/useAttachments'
import { Corrections } from './Corrections'
import type { PartProps } from './tabs'

/** What remains to be said about the day, and which of its printouts have no scan. */
export function SummaryTab({
  reportId,
  isFiled,
  values,
  change,
  attachments,
  canChange,
}: PartProps & { reportId: string; isFiled: boolean }) {
  const { t, count } = useLanguage()
  // The first two printouts are listed whatever was entered. A platform follows when its sales are
  // neither null nor 0, and 'other' goes by the typed other_name, or by its listed name while that
  // is empty.
  const printouts: { type: AttachmentType; name: string }[] = [
    { type: 'fiscal_report', name: t('dailyReports.fiscalReport') },
    { type: 'card_terminal', name: t('dailyReports.cardTerminal') },
    ...DELIVERY_PLATFORMS.filter(({ id }) => values.sales[id]).map(({ id, name }) => ({
      type: `delivery_${id}` as const,
      name: (id === 'other' && values.other_name) || name,
    })),
  ]
  // A pending scan takes precedence over this number: with two stored and one pending, the row
  // says unsaved, not 2. A result of 0 is falsy and leads to the badge for no scan.
  const scansOf = (type: AttachmentType) =>
    attachments.stored.filter(({ attachment_type }) => attachment_type === type).length
  return (
    <>
      <Field label={t('common.notes')}>
        <Textarea
          rows={2}
          disabled={!canChange}
          placeholder={t('dailyReports.notesPlaceholder')}
          value={values.notes ?? ''}
          onValueChange={(notes) => change({ notes })}
        />
      </Field>
      <Section title={t('dailyReports.scans')}>
        <Rows>
          {printouts.map(({ type, name }) => (
            <Row
              key={type}
              title={name}
              value={
                attachments.pending.some((attachment) => attachment.type === type) ? (
                  <Badge tone="wait">{t('dailyReports.scanUnsaved')}</Badge>
                ) : scansOf(type) ? (
                  <Badge icon={Check}>{count(scansOf(type), 'dailyReports.scanCount')}</Badge>
                ) : (
                  <Badge>{t('dailyReports.noScan')}</Badge>
                )
              }
            />
          ))}
        </Rows>
      </Section>
      {isFiled && <Corrections reportId={reportId} />}
    </>
  )
}
