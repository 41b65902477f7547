/*
 * Lets a member choose branch by branch what the owner of the network may see. Two queries are
 * joined here: the active branches of the organisation give the checkboxes, and the IDs already
 * shared decide which are ticked. Each click stores the whole new list at once, without a save
 * button.
 */
import { useLanguage } from '@/core/texts'
import { Alert, Checkbox, Loaded } from '@/core/ui'
import { type FranchiseMembership, useFranchiseSharedBranches, useMembershipBranches } from '../useFranchise'
import { useSetFranchiseSharedBranches } from '../useFranchiseChanges'

/** Which branches the network's owner gets to see. */
export function SharedBranchesPanel({ membership, mayEdit }: { membership: FranchiseMembership; mayEdit: boolean }) {
  const { t } = useLanguage()
  const branches = useMembershipBranches(membership.organization_id)
  const shared = useFranchiseSharedBranches(membership.id)
  // The mutation takes the complete list, not a difference. With a and b stored, ticking c sends
  // a, b, c, and unticking a sends b alone. Two quick clicks built on the same old list would
  // therefore undo each other, which is why the checkboxes are locked until the stored list has
  // been read again.
  const { mutate, isPending } = useSetFranchiseSharedBranches(membership.id)
  // the next choice starts from the list that was stored last
  const isLocked = !mayEdit || isPending || shared.isFetching
  return (
    <section className="grid gap-3">
      <header>
        <h4 className="font-semibold">{t('franchise.branches')}</h4>
        <p className="k-soft">{t('franchise.branchesAbout')}</p>
      </header>
      <Loaded from={branches}>
        {(found) => (
          <Loaded from={shared}>
            {(ids) => (
              <>
                {found.length === 0 && <p>{t('franchise.noBranches')}</p>}
                <div>
                  {found.map(({ id, name }) => (
                    <Checkbox
                      key={id}
                      label={name}
                      value={ids.includes(id)}
                      disabled={isLocked}
                      onValueChange={(on) => mutate(on ? [...ids, id] : ids.filter((other) => other !== id))}
                    />
                  ))}
                </div>
                {found.length > 0 && ids.length === 0 && <Alert variant="wait">{t('franchise.noneShared')}</Alert>}
              </>
            )}
          </Loaded>
        )}
      </Loaded>
    </section>
  )
}
