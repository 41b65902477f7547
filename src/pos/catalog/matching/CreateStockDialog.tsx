/*
 * Asks for the name of a stock product that a row of the matching table lacks. A row opens the
 * dialog and null closes it; the form is fed from useLast and not from the row itself, which is
 * already null when the dialog is to close. The typed name goes to onCreate, whose answer decides
 * whether the dialog closes.
 */
import { useWatch } from 'react-hook-form'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import {
  Button,
  Dialog,
  DialogContent,
  DialogDescription,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Form,
  FormField,
  SubmitButton,
  TextInput,
  useForm,
  useLast,
} from '@/core/ui'
import type { MatchRow } from './proposals'

/**
 * Trimming comes before the length check, so a name of spaces alone does not pass, and onCreate
 * gets the trimmed text.
 */
const schema = z.object({ name: z.string().trim().min(1) })

interface CreateProps {
  /** what the stock product is made for */
  row: MatchRow
  onCreate: (row: MatchRow, name: string) => Promise<boolean>
  onClose: () => void
}

export function CreateStockDialog({ row, ...rest }: Omit<CreateProps, 'row'> & { row: MatchRow | null }) {
  const { t } = useLanguage()
  const last = useLast(row)
  return (
    <Dialog open={row !== null} onOpenChange={(open) => !open && rest.onClose()}>
      <DialogContent>
        <DialogHeader>
          <DialogTitle>{t('pos.createWarehouseProduct')}</DialogTitle>
          <DialogDescription>{t('pos.createWarehouseProductDesc')}</DialogDescription>
        </DialogHeader>
        {last && <CreateForm row={last} {...rest} />}
      </DialogContent>
    </Dialog>
  )
}

function CreateForm({ row, onCreate, onClose }: CreateProps) {
  const { t } = useLanguage()
  // The path becomes a plain name to start from: "Pizza › Duża" is offered as "Pizza Duża".
  const form = useForm(schema, { defaultValues: { name: row.displayName.replaceAll(' › ', ' ') } })
  const name = useWatch({ control: form.control, name: 'name' })
  return (
    <Form
      form={form}
      onSubmit={async (entries) => {
        // On false the dialog stays open with what was typed, so it can be sent again.
        if (await onCreate(row, entries.name)) onClose()
      }}
    >
      <FormField form={form} name="name" label={t('pos.warehouseProductName')}>
        {/* oxlint-disable-next-line jsx-a11y/no-autofocus -- the form was opened to type it */}
        {(field) => <TextInput {...field} autoFocus />}
      </FormField>
      <DialogFooter>
        <Button onClick={onClose}>{t('common.cancel')}</Button>
        <SubmitButton disabled={!name?.trim()}>{t('pos.createProduct')}</SubmitButton>
      </DialogFooter>
    </Form>
  )
}
