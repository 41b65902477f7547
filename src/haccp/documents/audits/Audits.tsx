/*
 * Shows the audits page by page in the shared Register, with a filter by type. The view from
 * useAudits carries the filter: the select writes it, the query reads it, and Register receives
 * the same object. Type, score and result each go through one helper used by both the table and
 * the details, which keeps their wording the same.
 */
import { shortDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Badge, type Column, Facts, Select } from '@/core/ui'
import { choicesOf } from '../../registers/choices'
import { Register } from '../../registers/Register'
import { writeDayOf } from '../../registers/wallTime'
import { AuditForm } from './AuditForm'
import { type AuditResult, auditResults, type AuditType, auditTypes } from './auditForm'
import { type Audit, useAudits, useAuditWrites } from './useAudits'

/**
 * The cast narrows the stored value to the known keys and checks nothing at run time, so a type
 * has to be entered in auditTypes before records may carry it.
 */
const typeOf = ({ audit_type }: Audit) => auditTypes[audit_type as AuditType]
/**
 * Compares with null, because a score of 0 is a real result: 0 gives '0%', null gives a dash.
 */
const scoreOf = ({ overall_score }: Audit) => (overall_score === null ? '—' : `${overall_score}%`)

/** Who looked at the company's food safety, and what came of it. */
export function Audits({ branchId, readOnly = false }: { branchId: string; readOnly?: boolean }) {
  const { t } = useLanguage()
  // Both must come from the same call, or the select would change a filter that the list does not
  // follow.
  const { view, audits } = useAudits()
  // Only the removal is needed here; adding and changing happen in AuditForm.
  const { remove } = useAuditWrites()

  // The helpers are given the whole audit, so each picks the field it needs and the columns stay
  // free of casts.
  const columns: Column<Audit>[] = [
    { key: 'date', head: t('common.date'), phone: 'meta', cell: ({ audit_date }) => writeDayOf(audit_date) },
    {
      key: 'auditor',
      head: t('haccp.auditor'),
      phone: 'title',
      cell: ({ auditor_name }) => auditor_name,
      // Shown with the auditor's name in the same cell, so the organisation takes no column of its
      // own.
      second: ({ auditor_organization }) => auditor_organization,
    },
    { key: 'type', head: t('haccp.auditType'), phone: 'meta', cell: (audit) => t(typeOf(audit)) },
    { key: 'score', head: t('haccp.score'), number: true, phone: 'sum', cell: scoreOf },
    { key: 'result', head: t('haccp.result'), phone: 'state', cell: (audit) => <AuditResultBadge {...audit} /> },
    {
      key: 'actions',
      head: t('haccp.correctiveActions'),
      wide: true,
      // Required actions stand out as a badge, while the usual case stays plain text.
      cell: ({ corrective_actions_required: needed }) =>
        needed ? <Badge tone="wrong">{t('haccp.required')}</Badge> : t('haccp.notRequired'),
    },
  ]
  // The filter puts 'all' before the known types. It is no audit type and is turned into null
  // before the call, so it must keep this spelling. readOnly is left to Register to apply.
  return (
    <Register
      name={t('haccp.auditHistory')}
      newLabel={t('haccp.addAudit')}
      newTitle={t('haccp.newAudit')}
      empty={t('haccp.noAudits')}
      emptyText={t('haccp.noAuditsText')}
      view={view}
      from={audits}
      columns={columns}
      titleOf={({ auditor_name }) => auditor_name}
      details={(audit) => <Details audit={audit} />}
      form={(record, onDone) => <AuditForm branchId={branchId} record={record} onDone={onDone} />}
      onRemove={({ id }) => remove(id)}
      readOnly={readOnly}
      filters={
        <Select
          aria-label={t('haccp.auditTypeFilter')}
          value={view.filter}
          onValueChange={view.setFilter}
          options={[{ value: 'all', label: t('haccp.allTypes') }, ...choicesOf(auditTypes, t)]}
        />
      }
    />
  )
}

/**
 * Takes the audit's fields as props, which is why it is called with the record spread.
 */
function AuditResultBadge({ overall_result }: Audit) {
  const { t } = useLanguage()
  // A stored result has to be a key of auditResults, since the label and the tone are read from
  // the entry at once. 'passed' has no tone and therefore comes out as text without a badge.
  const { label, tone } = auditResults[overall_result as AuditResult]
  return tone ? <Badge tone={tone}>{t(label)}</Badge> : t(label)
}

function Details({ audit }: { audit: Audit }) {
  const { t } = useLanguage()
  // Areas and recommendations may be null, so both are tested before they are joined or listed.
  const { areas_audited: areas, recommendations, corrective_actions_deadline: deadline } = audit
  // The actions are put together from parts: with a deadline both texts are joined by a comma, and
  // with a null deadline filter(Boolean) drops the empty part, so no comma is left hanging. Notes
  // that are empty take their heading with them. Recommendations can use their place as key
  // because this list is only read and never reordered here.
  return (
    <div className="grid gap-5">
      <Facts
        facts={[
          [t('haccp.result'), <AuditResultBadge key="result" {...audit} />],
          [t('haccp.score'), scoreOf(audit)],
          [t('common.date'), writeDayOf(audit.audit_date)],
          [t('haccp.auditType'), t(typeOf(audit))],
          [t('haccp.auditorOrganization'), audit.auditor_organization],
          [t('haccp.areasAudited'), areas?.join(', ')],
          [
            t('haccp.correctiveActions'),
            audit.corrective_actions_required
              ? [t('haccp.required'), deadline && t('haccp.validUntilDate', { date: shortDay(deadline) })]
                  .filter(Boolean)
                  .join(', ')
              : t('haccp.notRequired'),
          ],
          Boolean(audit.notes) && [t('common.notes'), audit.notes],
        ]}
      />
      {Boolean(recommendations?.length) && (
        <section>
          <h3 className="mb-2 font-semibold">{t('haccp.recommendations')}</h3>
          <ul className="grid list-disc gap-1 pl-5">
            {recommendations!.map((line, place) => (
              <li key={place}>{line}</li>
            ))}
          </ul>
        </section>
      )}
    </div>
  )
}
