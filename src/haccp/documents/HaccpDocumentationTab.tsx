/*
 * Switches between the three registers of a branch and warns above them about expiring documents
 * and open corrective actions. The chosen part is local state that picks the component to show,
 * while the figures in the banners come from the dashboard's statistics and do not depend on that
 * choice.
 */
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Banner } from '@/core/ui'
import { useDashboardStats } from '../dashboard/useDashboardStats'
import { Parts } from '../registers/Parts'
import { Audits } from './audits/Audits'
import { CorrectiveActions } from './corrective/CorrectiveActions'
import { Documents } from './Documents'

/**
 * The keys are the values of the switch below, and each component must accept a branchId alone.
 */
const parts = { documents: Documents, actions: CorrectiveActions, audits: Audits }
type Part = keyof typeof parts

/** The company's food-safety papers: documents, corrective actions and audits. */
export default function HaccpDocumentationTab({ branchId, part: first }: { branchId: string; part?: string }) {
  const { t, count } = useLanguage()
  // Only 'actions' is taken from the outside; another value, or none, starts with the documents.
  // It counts on the first render, so a later change of the prop does not move the user.
  const [part, choose] = useState<Part>(first === 'actions' ? first : 'documents')
  const stats = useDashboardStats(branchId).data
  // Counts as zero until the statistics are there, which keeps the banner away; with neither
  // banner, the empty wrapper is hidden and leaves no gap.
  const expiring = stats?.expiringDocuments ?? 0
  const open = stats?.correctiveActions.open ?? 0
  // Needs its capital letter, since JSX would take a lower-case name for an HTML element.
  const Shown = parts[part]
  return (
    <>
      <div className="mb-5 grid gap-2 empty:hidden md:grid-cols-2">
        {expiring > 0 && <Banner tone="wait">{count(expiring, 'haccp.documentsExpiring')}</Banner>}
        {open > 0 && <Banner tone="wrong">{count(open, 'haccp.openCorrectiveActions')}</Banner>}
      </div>
      <Parts
        aria-label={t('haccp.documentsRegister')}
        value={part}
        onValueChange={choose}
        options={[
          { value: 'documents', label: t('haccp.documents') },
          { value: 'actions', label: t('haccp.correctiveActions') },
          { value: 'audits', label: t('haccp.audits') },
        ]}
      />
      <Shown branchId={branchId} />
    </>
  )
}
