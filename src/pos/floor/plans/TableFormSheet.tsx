/*
 * Asks for the entries of a table in a drawer, for a new one as well as for an existing one. The
 * numbers of the other tables serve twice: the schema refuses them, and a new table is offered the
 * first number that is free. Valid entries go to onSubmit, and its promise decides whether the
 * drawer closes. The place on the plan is not asked for; the editor adds it when it creates the
 * table.
 */
import { newestRow } from '@/core/queries'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  FieldRow,
  Form,
  FormField,
  NumberInput,
  Slider,
  Strip,
  SubmitButton,
  Switch,
  TextInput,
  useForm,
} from '@/core/ui'
import { TABLE_SHAPES } from '../tables/statuses'
import type { TableEntry } from '../tables/useTableChanges'
import type { Table } from '../tables/useTables'
import { newTable, tableSchemaWithout } from './entries'

interface Props {
  /** none for a new one */
  table: Table | null
  /** the numbers of the branch's other tables */
  existingTableNumbers: string[]
  /** Gets all entries of a new table and only the changed ones of another; refused, the form stays. */
  onSubmit: (entries: TableEntry, changes: Partial<TableEntry>) => Promise<unknown>
  /**
   * Called on cancel, on dismissal and after a successful save; the parent answers by setting open
   * to false.
   */
  onClose: () => void
}

export function TableFormSheet({ open, ...rest }: Props & { open: boolean }) {
  const { t } = useLanguage()
  // Takes the number from the stored table, so the title stays the same while another number is
  // being typed.
  const title = rest.table ? `${t('floor.tables.edit')} ${rest.table.table_number}` : t('floor.tables.new')
  // The form is mounted just while the drawer is open. Each opening thus starts from the current
  // table or from fresh defaults, and what was typed before a cancel is gone.
  return (
    <Drawer open={open} onOpenChange={(isOpen) => !isOpen && rest.onClose()}>
      <DrawerContent title={title}>{open && <TableForm {...rest} />}</DrawerContent>
    </Drawer>
  )
}

/**
 * The numbers passed in must leave out the table's own, or saving it unchanged would be refused as
 * taken.
 */
function TableForm({ table, existingTableNumbers, onSubmit, onClose }: Props) {
  const { t } = useLanguage()
  // An existing table brings its values and a way to read its newest row from pos_tables. For a
  // new one, with '1', '2' and '4' taken, the form opens with '3'.
  const form = useForm(
    tableSchemaWithout(existingTableNumbers),
    table
      ? { values: table, newest: () => newestRow('pos_tables', table.id) }
      : { defaultValues: newTable(existingTableNumbers) },
  )
  // A rejected onSubmit is turned into false, so the drawer stays open with the entries. Null
  // values are shown as something the fields can hold: a missing name as an empty text, a missing
  // rotation as 0 degrees.
  return (
    <Form
      form={form}
      onSubmit={(entries, changes) => onSubmit(entries, changes).then(onClose, () => false as const)}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t(table ? 'common.save' : 'common.add')}</SubmitButton>
        </ActionBar>
      }
    >
      <FieldRow columns={2}>
        <FormField form={form} name="table_number" label={t('floor.tables.number')}>
          {(field) => <TextInput {...field} placeholder={t('floor.tables.numberExample')} />}
        </FormField>
        <FormField form={form} name="seats" label={t('floor.tables.seats')}>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="name" label={t('floor.tables.name')}>
        {(field) => <TextInput {...field} value={field.value ?? ''} placeholder={t('floor.tables.nameExample')} />}
      </FormField>
      <FormField form={form} name="shape" label={t('floor.tables.shape')}>
        {(field) => (
          <Strip {...field} options={TABLE_SHAPES.map((value) => ({ value, label: t(`floor.shapes.${value}`) }))} />
        )}
      </FormField>
      <FieldRow columns={2}>
        <FormField form={form} name="width" label={t('floor.width')}>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
        <FormField form={form} name="height" label={t('floor.height')}>
          {(field) => <NumberInput {...field} decimals={0} />}
        </FormField>
      </FieldRow>
      <FormField form={form} name="rotation" label={t('floor.tables.turn')} help={t('floor.tables.turnHelp')}>
        {({ value, ...field }) => (
          <Slider {...field} value={value ?? 0} max={359} step={15} show={(degrees) => `${degrees}°`} />
        )}
      </FormField>
      <FormField form={form} name="is_active" help={t('floor.tables.activeHelp')}>
        {(field) => <Switch {...field} label={t('floor.active')} />}
      </FormField>
    </Form>
  )
}
