/*
 * Lists the rooms of a branch in a drawer and starts what can be done with them. The list and the
 * three writes come from useFloorPlans, while the form is a dialog beside the drawer, steered by
 * the edited state. Saving a new room leads on to its editor, and saving an existing one just
 * closes the form. Deleting asks first; switching a room on or off does not.
 */
import { LayoutGrid, Pencil, Plus, Power, PowerOff, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Badge,
  Button,
  confirm,
  Drawer,
  DrawerContent,
  DropdownMenuItem,
  EmptyState,
  Loaded,
  Row,
  Rows,
} from '@/core/ui'
import { FloorPlanFormDialog } from './FloorPlanFormDialog'
import { type FloorPlan, type FloorPlanEntry, useFloorPlans } from './useFloorPlans'

/**
 * Lies below the address that the editor uses for its way back, and ends in the id by which the
 * editor finds the plan.
 */
const editorAddress = (planId: string) => `/dashboard/pos/tables/${planId}`

/** A branch's rooms, those out of use included: adding and changing them, and the way to their tables. */
export function FloorPlansSheet({
  branchId,
  open,
  onOpenChange,
}: {
  branchId: string
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  const navigate = useNavigate()
  const { plans, createFloorPlan, updateFloorPlan, deleteFloorPlan } = useFloorPlans(branchId)
  // One state serves both uses of the form: null keeps it closed, 'new' opens it empty, a room
  // opens it with that room's values.
  const [edited, setEdited] = useState<FloorPlan | 'new' | null>(null)
  // Null for a new room as well as for a closed dialog, so save takes a missing plan to mean that
  // one is to be created.
  const plan = edited === 'new' ? null : edited

  // Given to the form as onSubmit, so its promise decides what happens there: resolved, the dialog
  // closes; rejected, it stays with the entries. Errors are therefore not caught here, unlike in
  // remove. For an existing room just the changed entries are sent, which leaves alone what
  // somebody else may have changed in the other columns.
  const save = async (entries: FloorPlanEntry, changes: Partial<FloorPlanEntry>) => {
    if (plan) return updateFloorPlan({ id: plan.id, formData: changes })
    // an empty room is of no use: its tables come next
    const { id } = await createFloorPlan(entries)
    // Reached after the room was created, since a rejected createFloorPlan leaves the function
    // before it. The navigation is not waited for, so the form can close right away.
    void navigate(editorAddress(id))
  }
  // Without a yes nothing is sent. A failed delete is caught because the menu item that calls this
  // does nothing with the promise, and the rejection would go unhandled.
  const remove = async ({ id }: FloorPlan) => {
    const isSure = await confirm({
      title: t('floor.plans.deleteTitle'),
      text: t('floor.plans.deleteText'),
      action: t('floor.plans.delete'),
    })
    if (isSure) await deleteFloorPlan(id).catch(() => undefined)
  }
  return (
    <>
      <Drawer open={open} onOpenChange={onOpenChange} closeOnOutsideClick={false}>
        <DrawerContent title={t('floor.plans.title')}>
          <Loaded from={plans}>
            {(all) =>
              all.length === 0 ? (
                <EmptyState
                  title={t('floor.plans.none')}
                  icon={LayoutGrid}
                  action={
                    <Button variant="primary" icon={Plus} onClick={() => setEdited('new')}>
                      {t('floor.plans.addFirst')}
                    </Button>
                  }
                >
                  {t('floor.plans.noneText')}
                </EmptyState>
              ) : (
                <>
                  <Rows>
                    {all.map((each) => (
                      <Row
                        key={each.id}
                        title={
                          <>
                            {each.name}{' '}
                            {each.floor_number !== 0 && (
                              <Badge>{`${t('floor.plans.level')} ${each.floor_number}`}</Badge>
                            )}{' '}
                            {!each.is_active && <Badge>{t('floor.plans.inactive')}</Badge>}
                          </>
                        }
                        note={`${each.width} × ${each.height} px`}
                      >
                        <Button onClick={() => navigate(editorAddress(each.id))}>{t('floor.plans.tables')}</Button>
                        <ActionMenu label={`${t('floor.plans.actions')}: ${each.name}`}>
                          <DropdownMenuItem icon={Pencil} onClick={() => setEdited(each)}>
                            {t('common.edit')}
                          </DropdownMenuItem>
                          <DropdownMenuItem
                            icon={each.is_active ? PowerOff : Power}
                            onClick={() => {
                              // Sends is_active alone, turned round from the row as it was drawn,
                              // so the name and the size of the room are not written. In the list,
                              // a room on floor 0 has no level badge, while one on floor -1 does,
                              // as the test is for a number other than 0.
                              const formData = { is_active: !each.is_active }
                              updateFloorPlan({ id: each.id, formData }).catch(() => undefined)
                            }}
                          >
                            {t(each.is_active ? 'floor.plans.switchOff' : 'floor.plans.switchOn')}
                          </DropdownMenuItem>
                          <DropdownMenuItem icon={Trash2} danger onClick={() => remove(each)}>
                            {t('common.delete')}
                          </DropdownMenuItem>
                        </ActionMenu>
                      </Row>
                    ))}
                  </Rows>
                  <Button icon={Plus} className="mt-4" onClick={() => setEdited('new')}>
                    {t('floor.plans.add')}
                  </Button>
                </>
              )
            }
          </Loaded>
        </DrawerContent>
      </Drawer>
      <FloorPlanFormDialog open={edited !== null} floorPlan={plan} onSubmit={save} onClose={() => setEdited(null)} />
    </>
  )
}
