/*
 * Shows a drawer with one of two forms: renaming when a list is given, creating otherwise. Both
 * write through usePriceListChanges but end differently: a rename closes the drawer, while a
 * creation hands the new id to onCreated so that the caller can open the list.
 */
import { useState } from 'react'
import { z } from 'zod'
import { useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  requiredText,
  Select,
  SubmitButton,
  TextInput,
  useForm,
} from '@/core/ui'
import type { Partner } from '../../shared/usePartners'
import { type PriceList, usePriceListChanges } from './usePriceLists'

interface Props {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** the one that gets another name; without it a new one is made */
  list: PriceList | null
  partners: Partner[]
  /**
   * The partner the overview is filtered by, used as the first choice for a new list; null when it
   * shows all.
   */
  partnerId: string | null
  onCreated: (listId: string) => void
}

/** Names a price list, and a new one's partner. */
export function PriceListDialog({ open, onOpenChange, list, ...rest }: Props) {
  const { t } = useLanguage()
  const done = () => onOpenChange(false)
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t(list ? 'b2b.renamePriceList' : 'b2b.createPriceList')}>
        {list ? <Renaming list={list} onDone={done} /> : <Creating {...rest} onDone={done} />}
      </DrawerContent>
    </Drawer>
  )
}

/**
 * Shared by both forms. Cancel only closes; submitting goes through the form, so its schema is
 * checked first.
 */
const Foot = ({ action, onDone }: { action: string; onDone: () => void }) => {
  const { t } = useLanguage()
  return (
    <ActionBar>
      <Button onClick={onDone}>{t('common.cancel')}</Button>
      <SubmitButton>{action}</SubmitButton>
    </ActionBar>
  )
}

const renaming = z.object({ name: requiredText() })

/**
 * A failed rename resolves to false instead of rejecting, and onDone is skipped, so the drawer
 * stays open with the typed name.
 */
function Renaming({ list, onDone }: { list: PriceList; onDone: () => void }) {
  const { t } = useLanguage()
  const { rename } = usePriceListChanges()
  const form = useForm(renaming, { defaultValues: { name: list.name } })
  return (
    <Form
      form={form}
      onSubmit={({ name }) =>
        rename
          .mutateAsync({ id: list.id, name })
          .then(onDone)
          .catch((): false => false)
      }
      foot={<Foot action={t('common.save')} onDone={onDone} />}
    >
      <FormField form={form} name="name" label={t('b2b.priceListName')}>
        {(field) => <TextInput {...field} />}
      </FormField>
    </Form>
  )
}

/**
 * The partner starts as null when it can't be inferred. z.string() refuses null, so the form can't
 * be sent until one is chosen.
 */
const creating = z.object({ partner_org_id: z.string(), name: requiredText() })

function Creating({
  partners,
  partnerId,
  onCreated,
  onDone,
}: Pick<Props, 'partners' | 'partnerId' | 'onCreated'> & { onDone: () => void }) {
  const { t } = useLanguage()
  const { create } = usePriceListChanges()
  // Made once per mounted form, not per submit. If the first attempt fails, perhaps after the row
  // was written, the next one carries the same id and cannot name a second list.
  const [id] = useState(() => crypto.randomUUID())
  // The filtered partner comes first, then the only one there is; with two or more and no filter
  // the field stays empty.
  const form = useForm(creating, {
    defaultValues: { partner_org_id: partnerId ?? (partners.length === 1 ? partners[0]!.organizationId : null) },
  })
  return (
    <Form
      form={form}
      onSubmit={(list) =>
        create
          .mutateAsync({ id, ...list })
          .then(() => onCreated(id))
          .catch((): false => false)
      }
      foot={<Foot action={t('b2b.create')} onDone={onDone} />}
    >
      <FormField form={form} name="partner_org_id" label={t('b2b.partner')}>
        {(field) => (
          <Select
            {...field}
            placeholder={t('b2b.selectPartnerToManage')}
            options={partners.map(({ organizationId, name }) => ({ value: organizationId, label: name }))}
          />
        )}
      </FormField>
      <FormField form={form} name="name" label={t('b2b.priceListName')}>
        {(field) => <TextInput {...field} placeholder={t('b2b.priceListNameExample')} />}
      </FormField>
    </Form>
  )
}
