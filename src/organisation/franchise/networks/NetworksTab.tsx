/*
 * Shows the networks that the organisation owns, with the means to create, delete and invite to
 * them. The networks arrive as a query from the parent; each one becomes a section that reads its
 * own members by its ID. Creating and deleting both renew the list of networks, which is how a
 * section appears or goes.
 */
import { Trash2 } from 'lucide-react'
import { PermissionGate } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import { confirm, EmptyState, IconButton, Loaded, type QueryLike, Section } from '@/core/ui'
import type { FranchiseNetwork } from '../useFranchise'
import { useDeleteFranchiseNetwork } from '../useFranchiseChanges'
import { CreateFranchiseNetworkDialog } from './CreateFranchiseNetworkDialog'
import { FranchiseMembersList } from './FranchiseMembersList'
import { InviteToFranchiseDialog } from './InviteToFranchiseDialog'

/**
 * The two tools are gated apart: inviting needs the create permission and deleting the delete
 * permission. The member list below checks the edit permission for its own buttons. The network ID
 * is shown in a form that one click selects whole.
 */
function Network({ network: { id, name, description } }: { network: FranchiseNetwork }) {
  const { t } = useLanguage()
  // Each section has its own mutation, so a deletion in progress disables the button of this
  // network only.
  const { mutate, isPending } = useDeleteFranchiseNetwork()
  // Nothing is sent until the question is answered with yes. The name is put into the title so
  // that the user can tell which of several networks is about to go.
  const remove = async () => {
    const title = t('franchise.deleteQuestion', { name })
    const text = t('franchise.deleteConsequence')
    // mutate is not awaited: its outcome is told by the mutation hook, and isPending keeps the
    // button disabled until then.
    if (await confirm({ title, text, action: t('common.delete'), keep: t('common.cancel') })) mutate(id)
  }
  return (
    <Section
      title={name}
      tools={
        <span className="flex gap-2">
          <PermissionGate module="franchise" action="create">
            <InviteToFranchiseDialog networkId={id} />
          </PermissionGate>
          <PermissionGate module="franchise" action="delete">
            <IconButton
              icon={Trash2}
              label={t('franchise.deleteNetwork', { name })}
              disabled={isPending}
              onClick={remove}
            />
          </PermissionGate>
        </span>
      }
    >
      <div className="mb-4">
        {description && <p>{description}</p>}
        <p className="k-soft">
          {t('franchise.networkId')} <code className="inline-block break-all select-all">{id}</code>
        </p>
      </div>
      <FranchiseMembersList networkId={id} />
    </Section>
  )
}

/** Networks that the organisation owns, each with its members. */
export function NetworksTab({ networks }: { networks: QueryLike<FranchiseNetwork[]> }) {
  // The header stands outside Loaded, so a network can be created while the list is loading, and
  // also when it is empty.
  const { t } = useLanguage()
  return (
    <>
      <header className="mb-8 flex flex-wrap items-center justify-between gap-3">
        <h2>{t('franchise.ownNetworks')}</h2>
        <PermissionGate module="franchise" action="create">
          <CreateFranchiseNetworkDialog />
        </PermissionGate>
      </header>
      <Loaded from={networks}>
        {(found) =>
          found.length === 0 ? (
            <EmptyState title={t('franchise.noNetworks')}>{t('franchise.inviteMembers')}</EmptyState>
          ) : (
            found.map((network) => <Network key={network.id} network={network} />)
          )
        }
      </Loaded>
    </>
  )
}
