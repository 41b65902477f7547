/*
 * Asks for the entries of a room in a dialog, both for a new one and for an existing one. The form
 * checks them against FLOOR_PLAN_FORM_SCHEMA and hands them to onSubmit, which does the saving.
 * Whether floorPlan is null decides the title, the starting values, the focus and the label of the
 * button.
 */
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  FieldRow,
  Form,
  FormField,
  NumberInput,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { FLOOR_PLAN_FORM_SCHEMA, newFloorPlan } from './entries'
import type { FloorPlan, FloorPlanEntry } from './useFloorPlans'

interface Props {
  /** none for a new one */
  floorPlan: FloorPlan | null
  /** Gets all entries of a new room and only the changed ones of another; refused, the form stays. */
  onSubmit: (entries: Partial<FloorPlanEntry> & FloorPlanEntry, changes: Partial<FloorPlanEntry>) => Promise<unknown>
  /**
   * Called on cancel, on dismissal and after a successful save; the parent must then set open to
   * false, as the dialog does not close itself.
   */
  onClose: () => void
}

/**
 * Of the dialog's open changes just the closing is passed on, since opening is up to the parent.
 */
export function FloorPlanFormDialog({ open, ...rest }: Props & { open: boolean }) {
  const { t } = useLanguage()
  return (
    <Dialog open={open} onOpenChange={(isOpen) => !isOpen && rest.onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t(rest.floorPlan ? 'floor.plans.edit' : 'floor.plans.new')}</DialogTitle>
        </DialogHeader>
        <FloorPlanForm {...rest} />
      </DialogContent>
    </Dialog>
  )
}

function FloorPlanForm({ floorPlan, onSubmit, onClose }: Props) {
  const { t } = useLanguage()
  // An existing room gives its own values and a way to read its newest row from pos_floor_plans; a
  // new one starts from the defaults and has no row to read.
  const form = useForm(
    FLOOR_PLAN_FORM_SCHEMA,
    floorPlan
      ? { values: floorPlan, newest: () => newestRow('pos_floor_plans', floorPlan.id) }
      : { defaultValues: newFloorPlan },
  )
  // A rejected onSubmit becomes false, which tells the form that nothing was saved, and onClose is
  // skipped. A missing picture address is null in the data but an empty text in the field; the
  // schema turns the empty text back into null.
  return (
    <Form form={form} onSubmit={(entries, changes) => onSubmit(entries, changes).then(onClose, () => false as const)}>
      <FormField form={form} name="name" label={t('floor.plans.name')}>
        {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- the form was opened to type it */}
        {(field) => <TextInput {...field} autoFocus={!floorPlan} placeholder={t('floor.plans.nameExample')} />}
      </FormField>
      <FormField form={form} name="floor_number" label={t('floor.plans.floor')} help={t('floor.plans.floorHelp')}>
        {(field) => <NumberInput {...field} decimals={0} negative />}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="width" label={t('floor.width')}>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
        <FormField form={form} name="height" label={t('floor.height')}>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
      </FieldRow>
      <FormField
        form={form}
        name="background_image_url"
        label={t('floor.plans.image')}
        help={t('floor.plans.imageHelp')}
      >
        {(field) => <TextInput {...field} value={field.value ?? ''} type="url" placeholder="https://..." />}
      </FormField>
      <FormField form={form} name="is_active" help={t('floor.plans.activeHelp')}>
        {(field) => <Switch {...field} label={t('floor.active')} />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton>{t(floorPlan ? 'common.save' : 'common.add')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
