/*
 * Tells somebody who may set up the POS what a branch still lacks for selling, and offers the next
 * step. The summary says whether there is a till and a menu; useSellingSetup brings the menus to
 * copy and the call that prepares the branch. Nothing shows until the summary is there.
 */
import type { ReactNode } from 'react'
import { storeBranch } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import { Alert, AlertTitle, Button, ButtonLink, Field, notify, Select } from '@/core/ui'
import { useBranchSummary } from '../useNotes'
import { useSellingSetup } from './useSellingSetup'

/** Stands where a branch cannot sell yet, with the one step that changes it. */
export function SellingMatter({
  branchId,
  ready = null,
}: {
  branchId: string
  /** What stands there once it can. */
  ready?: ReactNode
}) {
  const { t } = useLanguage()
  const { data: summary } = useBranchSummary(branchId)
  const { maySetUp, menuFrom, choose, menus, prepare } = useSellingSetup(branchId)
  if (!summary || !maySetUp) return null
  if (summary.has_till && summary.has_menu) return ready

  // Success is announced if the branch had a menu or one was picked to copy. Otherwise it still
  // has no menu, so no notice says that it is ready.
  const start = () =>
    prepare(branchId).then(
      () => (summary.has_menu || menuFrom) && notify.success(t('branchSelling.ready')),
      (error: unknown) => notify.error(`${t('branchSelling.failed')}: ${failureText(error)}`),
    )
  // At least one of the two is missing by now. A till alone gives 'noMenu', a menu alone 'noTill'.
  // For 'noMenu' without a menu to copy, a link to the POS configuration replaces the button.
  const lacks = summary.has_till ? 'noMenu' : summary.has_menu ? 'noTill' : 'nothing'
  return (
    <Alert variant="wait">
      <AlertTitle>{t(`branchSelling.${lacks}`)}</AlertTitle>
      <div className="flex flex-wrap items-end gap-2 pt-2">
        {!summary.has_menu && menus.length > 1 && (
          <Field label={t('branchSelling.menu')} className="min-w-56 flex-1">
            <Select options={menus} value={menuFrom} onValueChange={choose} />
          </Field>
        )}
        {lacks === 'noMenu' && !menuFrom ? (
          <ButtonLink to="/dashboard/pos/config" onClick={() => storeBranch(branchId)}>
            {t('branchSelling.makeMenu')}
          </ButtonLink>
        ) : (
          <Button onClick={start}>{t('branchSelling.prepare')}</Button>
        )}
      </div>
    </Alert>
  )
}
