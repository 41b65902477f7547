/*
 * Lists the branches of one company with the state of each link and a button for the step that is
 * due. That step follows a fixed order: connect, repair, import the menu, then sync; a connected
 * branch also has a menu with further actions. Requests go through the mutations of
 * useLinkActions, whose pending state tells which row is busy. Two actions take a detour:
 * disconnecting asks first, and importing opens a dialog where categories are chosen.
 */
import { CloudUpload, Download, Link, Unlink, Wrench } from 'lucide-react'
import { useState } from 'react'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { ActionMenu, Badge, Button, type Column, confirm, DropdownMenuItem, Table } from '@/core/ui'
import { HubriseImportCategoriesDialog } from '@/delivery'
import { type DeliveryCompany, type LinkedBranch, useLinkActions, useLinkedBranches } from './useLinks'

/** The branches of one company, each with the next step of its link. */
export function LinkedBranches({ company }: { company: DeliveryCompany }) {
  const { t, count } = useLanguage()
  const found = useLinkedBranches(company.id)
  // Each of these mutations takes an object with branch_id. A new one must do the same and join
  // the list in isBusy, or its row will not show as busy.
  const { connect, repair, disconnect, importMenu, sync } = useLinkActions()
  // The id of the branch whose import dialog is open, or null. One dialog below the table serves
  // all rows.
  const [importing, setImporting] = useState<string | null>(null)
  // A mutation exposes the variables of its latest call, so comparing branch_id singles out the
  // row. While a sync runs for one branch, that row is busy and its neighbours stay usable.
  const isBusy = ({ id }: LinkedBranch) =>
    [connect, repair, disconnect, importMenu, sync].some(
      ({ isPending, variables }) => isPending && variables.branch_id === id,
    )
  // The question names both the branch and the company, and nothing is sent unless it is
  // confirmed.
  const cut = async ({ id, name }: LinkedBranch) => {
    const isMeant = await confirm({
      title: t('operator.delivery.disconnectTitle', { name, company: company.name }),
      text: t('operator.delivery.disconnectText'),
      action: t('operator.delivery.disconnect'),
    })
    if (isMeant) disconnect.mutate({ branch_id: id })
  }

  /** The one that is due; all else waits in the menu. */
  const nextStep = (branch: LinkedBranch) => {
    const branch_id = branch.id
    const busy = isBusy(branch)
    // The order of these checks sets the priority, and the first that applies wins. A connected
    // branch with no callback and no menu items is offered repair, not import.
    if (!branch.is_connected)
      return (
        <Button variant="plain" icon={Link} busy={busy} onClick={() => connect.mutate({ branch_id })}>
          {t('operator.delivery.connect')}
        </Button>
      )
    if (!branch.has_callback)
      return (
        <Button
          variant="plain"
          className="text-red"
          icon={Wrench}
          busy={busy}
          title={t('operator.delivery.repairHint')}
          onClick={() => repair.mutate({ branch_id })}
        >
          {t('operator.delivery.repair')}
        </Button>
      )
    // This only opens the dialog; the import request follows when categories are confirmed there.
    // From one menu item on, the due step becomes sync.
    if (branch.menu_items === 0)
      return (
        <Button
          variant="plain"
          icon={Download}
          busy={busy}
          title={t('operator.delivery.importHint')}
          onClick={() => setImporting(branch_id)}
        >
          {t('operator.delivery.import')}
        </Button>
      )
    // Reached only with a connection, a callback and a menu, so sync remains the standing action
    // of a branch that is fully set up.
    return (
      <Button
        variant="plain"
        icon={CloudUpload}
        busy={busy}
        title={t('operator.delivery.syncHint')}
        onClick={() => sync.mutate({ branch_id })}
      >
        {t('operator.delivery.sync')}
      </Button>
    )
  }
  const columns: Column<LinkedBranch>[] = [
    { key: 'name', head: t('operator.delivery.branch'), phone: 'title', cell: ({ name }) => <b>{name}</b> },
    {
      key: 'status',
      head: t('operator.delivery.status'),
      phone: 'state',
      // The badges add up. A failure shows whenever last_failed_at is set, even on a disconnected
      // branch, while the missing callback is reported only for a connected one.
      cell: ({ is_connected, has_callback, last_failed_at }) => (
        <span className="inline-flex flex-wrap gap-1">
          <Badge>{t(is_connected ? 'operator.delivery.isConnected' : 'operator.delivery.isDisconnected')}</Badge>
          {last_failed_at && <Badge tone="wrong">{t('operator.delivery.tokenError')}</Badge>}
          {is_connected && !has_callback && (
            <span title={t('operator.delivery.noCallbackHint')}>
              <Badge tone="wrong">{t('operator.delivery.noCallback')}</Badge>
            </span>
          )}
        </span>
      ),
    },
    {
      key: 'location',
      head: t('operator.delivery.location'),
      phone: 'meta',
      // Yields false for a disconnected branch, so a location still stored for it is not
      // displayed.
      cell: ({ is_connected, hubrise_location_name }) => is_connected && hubrise_location_name,
      second: ({ is_connected, hubrise_location_id }) => is_connected && hubrise_location_id,
    },
    {
      key: 'menu',
      head: t('operator.delivery.menu'),
      // Zero items on a connected branch gives an amber notice; a disconnected one gets no entry.
      cell: ({ is_connected, menu_items }) =>
        is_connected &&
        (menu_items > 0 ? (
          count(menu_items, 'operator.delivery.items')
        ) : (
          <span className="text-amber">{t('operator.delivery.noMenu')}</span>
        )),
    },
    {
      key: 'order',
      head: t('operator.delivery.lastOrder'),
      wide: true,
      // The time of the last webhook stays visible after disconnecting, whereas the notice that
      // none has come needs a connection.
      cell: ({ is_connected, last_webhook_received_at }) =>
        last_webhook_received_at
          ? formatMoment(last_webhook_received_at)
          : is_connected && <span className="text-amber">{t('operator.delivery.noOrder')}</span>,
    },
    {
      key: 'actions',
      head: t('operator.members.actions'),
      tools: true,
      // The menu offers import under the same condition that disables its sync entry: no menu
      // items. That makes import reachable while the button still asks for repair. Repair can be
      // run here even when a callback exists, and disconnecting is possible only from this menu.
      cell: (branch) => (
        <span className="inline-flex items-center justify-end">
          {nextStep(branch)}
          {branch.is_connected && (
            <ActionMenu label={t('operator.members.actionsFor', { name: branch.name })} disabled={isBusy(branch)}>
              {branch.menu_items === 0 && (
                <DropdownMenuItem icon={Download} onClick={() => setImporting(branch.id)}>
                  {t('operator.delivery.import')}
                </DropdownMenuItem>
              )}
              <DropdownMenuItem
                icon={CloudUpload}
                disabled={branch.menu_items === 0}
                onClick={() => sync.mutate({ branch_id: branch.id })}
              >
                {t('operator.delivery.sync')}
              </DropdownMenuItem>
              <DropdownMenuItem icon={Wrench} onClick={() => repair.mutate({ branch_id: branch.id })}>
                {t('operator.delivery.repair')}
              </DropdownMenuItem>
              <DropdownMenuItem icon={Unlink} danger onClick={() => void cut(branch)}>
                {t('operator.delivery.disconnect')}
              </DropdownMenuItem>
            </ActionMenu>
          )}
        </span>
      ),
    },
  ]
  // The dialog is mounted only while importing holds an id, so branchId is always set. A
  // successful import closes it; after a failure it stays open, as importing is left unchanged.
  return (
    <>
      <Table aria-label={t('operator.delivery.branches')} rows={found.data} from={found} columns={columns} empty="—" />
      {importing && (
        <HubriseImportCategoriesDialog
          open
          onOpenChange={() => setImporting(null)}
          branchId={importing}
          isImporting={importMenu.isPending}
          onConfirm={(category_ids) =>
            importMenu.mutate({ branch_id: importing, category_ids }, { onSuccess: () => setImporting(null) })
          }
        />
      )}
    </>
  )
}
