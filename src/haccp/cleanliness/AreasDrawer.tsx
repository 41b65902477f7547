/*
 * Shows a branch's cleaning areas in a drawer and lets one be added or changed in the same place.
 * One piece of state decides between the list and the form, so the drawer itself stays open while
 * its content changes. The list holds unused areas too, which lets them be switched on again and
 * keeps their names taken. When the form is done it clears that state and the list returns.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  EmptyState,
  FormField,
  Loaded,
  Row,
  Rows,
  Switch,
  Textarea,
  TextInput,
} from '@/core/ui'
import { RecordForm } from '../registers/RecordForm'
import { useRecordForm } from '../registers/useRecordForm'
import { useRegisterWrites } from '../registers/useRegisterWrites'
import { areaSchema, enteredFrom, newArea } from './areaForm'
import { areasKey, type CleanlinessArea, useAllCleanlinessAreas } from './useCleanlinessRecords'

/** What the branch cleans, and the checklist of each area. */
export function AreasDrawer({
  branchId,
  open,
  onOpenChange,
}: {
  branchId: string
  open: boolean
  onOpenChange: (open: boolean) => void
}) {
  const { t } = useLanguage()
  const areas = useAllCleanlinessAreas(branchId)
  // Three cases: null shows the list, an object with a null area starts a new one, and an object
  // with an area edits it. The wrapping object is what tells "new" from "no form".
  const [edited, edit] = useState<{ area: CleanlinessArea | null } | null>(null)
  // The value of `open` at the last render, kept to notice the moment it changes.
  const [wasOpen, setWasOpen] = useState(open)
  // Setting state during render makes React render again before anything is shown, so an earlier
  // form never flashes up on opening. The condition must turn false after setWasOpen, or this
  // would repeat without end.
  if (open !== wasOpen) {
    setWasOpen(open)
    // it begins with the list, and keeps its form in sight while it closes
    if (open) edit(null)
  }

  // The key gives each area, and a new one, its own content, so entries typed for one can't linger
  // in the form of another. `others` leaves out the edited area, because otherwise saving it under
  // its unchanged name would look like a duplicate.
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      {edited ? (
        <DrawerContent key={edited.area?.id ?? 'new'} title={edited.area?.name ?? t('haccp.newArea')}>
          <AreaForm
            branchId={branchId}
            area={edited.area}
            others={(areas.data ?? []).filter(({ id }) => id !== edited.area?.id)}
            onDone={() => edit(null)}
          />
        </DrawerContent>
      ) : (
        <DrawerContent
          title={t('haccp.areas')}
          description={t('haccp.areasHelp')}
          foot={
            <ActionBar>
              <Button variant="primary" icon={Plus} onClick={() => edit({ area: null })}>
                {t('haccp.addArea')}
              </Button>
            </ActionBar>
          }
        >
          <Loaded from={areas}>
            {(all) =>
              all.length === 0 ? (
                <EmptyState title={t('haccp.noAreas')} />
              ) : (
                <Rows aria-label={t('haccp.areas')}>
                  {all.map((area) => (
                    <Row
                      key={area.id}
                      title={area.name}
                      note={area.checklist_items?.join(', ')}
                      value={area.is_active ? undefined : t('haccp.areaUnused')}
                      onOpen={() => edit({ area })}
                    />
                  ))}
                </Rows>
              )
            }
          </Loaded>
        </DrawerContent>
      )}
    </Drawer>
  )
}

function AreaForm({
  branchId,
  area,
  others,
  onDone,
}: {
  branchId: string
  area: CleanlinessArea | null
  /**
   * The branch's remaining areas, against which a name is checked before it is saved.
   */
  others: readonly CleanlinessArea[]
  onDone: () => void
}) {
  const { t } = useLanguage()
  // The id comes from here for a new area as well, and `add` needs it.
  const { id, form } = useRecordForm('haccp_cleanliness_areas', area, areaSchema, newArea, enteredFrom)
  const { add, change } = useRegisterWrites('haccp_cleanliness_areas', areasKey)
  return (
    <RecordForm
      form={form}
      save={async (entered, changes) => {
        // Names are compared exactly, so a difference in case makes a different area. A match
        // writes nothing and hands back a message under the field's name. Otherwise an existing
        // area sends only its changes, and a new one everything that was entered.
        if (others.some(({ name }) => name === entered.name)) return { name: t('haccp.areaKnown') }
        return area ? change(id, changes, t('common.saved')) : add(id, branchId, entered, t('common.saved'))
      }}
      onDone={onDone}
    >
      <FormField form={form} name="name" label={t('haccp.areaName')}>
        {(field) => <TextInput {...field} />}
      </FormField>
      <FormField form={form} name="checklist_items" label={t('haccp.checklist')} help={t('haccp.byLines')}>
        {(field) => <Textarea {...field} rows={8} />}
      </FormField>
      <FormField form={form} name="is_active">
        {(field) => <Switch {...field} label={t('haccp.areaActive')} />}
      </FormField>
    </RecordForm>
  )
}
