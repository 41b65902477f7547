/*
 * One membership as a card: the branches shared, the switch for sales figures, a preview of what
 * the owner sees, and a way to leave. Nothing is drawn until the current state of the switch is
 * known. The right to edit is read once and governs the leave button, the switch and the branches
 * panel, while the preview is shown regardless.
 */
import { X } from 'lucide-react'
import { usePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { Button, confirm, Loaded, Rule, Rules } from '@/core/ui'
import { type FranchiseMembership, useFranchiseDataShares } from '../useFranchise'
import { useLeaveFranchiseNetwork, useToggleFranchiseDataShare } from '../useFranchiseChanges'
import { FranchisorViewPreview } from './FranchisorViewPreview'
import { SharedBranchesPanel } from './SharedBranchesPanel'

/** What the organisation shows the owner of one network. */
export function FranchiseMembershipCard({ membership }: { membership: FranchiseMembership }) {
  const { t } = useLanguage()
  const { id, network_name: name, owner_org_name: owner } = membership
  const isShared = useFranchiseDataShares(id)
  // The switch is disabled while a change is under way, so a second one can't overtake the first.
  const share = useToggleFranchiseDataShare(id)
  const leaving = useLeaveFranchiseNetwork()
  // Without this right the leave button is absent, whereas the switch stays visible but disabled,
  // so a reader still sees what is shared.
  const mayEdit = usePermissions().hasModulePermission('franchise', 'edit')
  const leave = async () => {
    const title = t('franchise.leaveQuestion', { name })
    const text = t('franchise.leaveConsequence')
    // Nothing is sent unless the question is answered with yes. `keep` labels the button that
    // leaves things as they are.
    if (await confirm({ title, text, action: t('franchise.leave'), keep: t('common.cancel') })) leaving.mutate(id)
  }
  return (
    <Loaded from={isShared}>
      {(shared) => (
        <article className="mt-4 grid max-w-4xl gap-8 border-t border-line pt-6 first-of-type:mt-0">
          <header className="flex flex-wrap items-start justify-between gap-3">
            <div className="max-w-prose">
              <h3 className="text-lg">{name}</h3>
              <p className="k-soft">{t('franchise.decide', { name: owner })}</p>
            </div>
            {mayEdit && (
              <Button variant="plain" className="text-red" icon={X} busy={leaving.isPending} onClick={leave}>
                {t('franchise.leave')}
              </Button>
            )}
          </header>
          <SharedBranchesPanel membership={membership} mayEdit={mayEdit} />
          <Rules>
            <Rule
              title={t('franchise.shareSales')}
              note={t('franchise.shareSalesAbout')}
              value={shared}
              disabled={!mayEdit || share.isPending}
              onValueChange={(grant) => share.mutate(grant)}
            />
          </Rules>
          <FranchisorViewPreview membership={membership} />
        </article>
      )}
    </Loaded>
  )
}
