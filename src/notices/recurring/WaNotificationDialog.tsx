/*
 * Shows a drawer with the form for one recurring notice, new or existing. entriesOf turns a stored
 * row into form values, noticeSchema checks them, and save turns them back through recordOf before
 * it creates or updates the row. The watched type decides which fields are drawn, and the chosen
 * branches decide whether hours are asked for. After a successful save the list is refetched
 * before the drawer closes.
 */
import { useQueryClient } from '@tanstack/react-query'
import { Moon, Sun } from 'lucide-react'
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { useOrganization } from '@/core/organisation'
import { failureOf, newestRow } from '@/core/queries'
import { type TextIn, useLanguage } from '@/core/texts'
import {
  ActionBar,
  Button,
  changesOf,
  CheckboxGroup,
  DateInput,
  Drawer,
  DrawerContent,
  Form,
  FormField,
  MultiStrip,
  notify,
  NumberInput,
  Select,
  SubmitButton,
  Switch,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import { accountName, useWaAccounts } from '../gateway/accounts'
import { BranchHours } from './BranchHours'
import {
  entriesOf,
  hasDays,
  NOTICE_TYPES,
  type Notice,
  type NoticeEntries,
  noticeSchema,
  recordOf,
  USUAL_HOURS,
} from './notice'
import { createWaNotification, updateWaNotification, useWaBranches } from './useWaNotifications'

/**
 * The notice alone sets the mode: null gives the title for a new one and an empty start, a row
 * gives the title for editing. The caller therefore has to keep passing the row for as long as the
 * drawer shows it.
 */
export function WaNotificationDialog({
  open,
  onOpenChange,
  notice,
}: {
  open: boolean
  onOpenChange: (open: boolean) => void
  /** Null for a new one. */
  notice: Notice | null
}) {
  const { t } = useLanguage()
  return (
    <Drawer open={open} onOpenChange={onOpenChange}>
      <DrawerContent title={t(notice ? 'notices.recurring.edit' : 'notices.recurring.newTitle')}>
        <NoticeForm notice={notice} onClose={() => onOpenChange(false)} />
      </DrawerContent>
    </Drawer>
  )
}

/**
 * Kept as text because the schema holds active_days as strings; entriesOf and recordOf convert
 * from and to the numbers of the row.
 */
const WEEKDAY_OPTIONS = ['1', '2', '3', '4', '5', '6', '7'] as const

/**
 * Loads what the fields need, holds the form and saves it. It calls onClose on cancel and after a
 * save that succeeded, not after one that failed.
 */
function NoticeForm({ notice, onClose }: { notice: Notice | null; onClose: () => void }) {
  const { t } = useLanguage()
  const cache = useQueryClient()
  // Needs a current organization: without one, reading its id throws while rendering.
  const organizationId = useOrganization().currentOrganization!.id
  // Both lists are empty until their queries answer, and the fields for branches and account
  // appear only once there is something to choose from.
  const branches = useWaBranches().data ?? []
  const accounts = useWaAccounts().data ?? []
  // A new notice gets its id once, when the form mounts. Pressing the button again after a failed
  // attempt sends the same id, which lets createWaNotification recognise the row instead of adding
  // a second one. An id made inside save would differ each time.
  const [id] = useState(() => notice?.id ?? crypto.randomUUID())
  // For an existing notice, newest reads the row again and passes it through the same entriesOf as
  // values, so the two can be compared field by field. A new notice has neither and starts from an
  // empty object.
  const form = useForm(
    noticeSchema,
    notice
      ? { values: entriesOf(notice), newest: async () => entriesOf(await newestRow('wa_notifications', notice.id)) }
      : {},
  )
  // Only these two fields are watched, because only they change what is drawn: the type picks the
  // fields, the branches bring up the hours and the help text.
  const [type, chosen] = useWatch({ control: form.control, name: ['notification_type', 'branch_ids'] })
  // The type may be undefined before it is chosen; the fallback is the same as the default in
  // noticeSchema, so the fields on screen fit what would be saved.
  const kind = type ?? 'quality_standards'
  const help = (key: TextIn<'notices.recurring.help'>) => t(`notices.recurring.help.${key}`)

  // Both states go through recordOf before they are compared, so columns that the type empties
  // count as changes too. Going from duty_list to delivery turns active_days from [1, 3, 5] into
  // [], although nobody touched the days.
  const save = async (entries: NoticeEntries, _: unknown, before: NoticeEntries) => {
    try {
      if (notice) await updateWaNotification(id, changesOf(recordOf(before), recordOf(entries)))
      else await createWaNotification(organizationId, id, entries)
    } catch (error) {
      // Returning here skips the lines below, so the drawer stays open with the failure shown on
      // the form as a whole rather than on one field.
      return { form: failureOf(error) }
    }
    // This key is the beginning of the list's key, which also holds the organization id, so it
    // matches the list. Waiting for it lets a list on screen refetch before the message appears
    // and the drawer closes.
    await cache.invalidateQueries({ queryKey: ['wa-notifications'] })
    notify.success(t(notice ? 'notices.recurring.updated' : 'notices.recurring.created'))
    onClose()
  }
  // The fields follow the same split as the checks in noticeSchema: content for quality_standards
  // and delivery, duties for duty_list, days and dates where hasDays holds. A complaint about one
  // of them thus lands on a field that is on screen. Change both together.
  return (
    <Form
      form={form}
      onSubmit={save}
      foot={
        <ActionBar>
          <Button onClick={onClose}>{t('common.cancel')}</Button>
          <SubmitButton>{t(notice ? 'common.save' : 'notices.recurring.create')}</SubmitButton>
        </ActionBar>
      }
    >
      <FormField form={form} name="notification_type" label={t('notices.recurring.type')}>
        {(field) => (
          <Select
            {...field}
            options={NOTICE_TYPES.map((value) => ({ value, label: t(`notices.recurring.types.${value}`) }))}
          />
        )}
      </FormField>
      <FormField form={form} name="name" label={t('common.name')}>
        {(field) => <TextInput {...field} placeholder={t('notices.recurring.nameSuch')} />}
      </FormField>
      {(kind === 'quality_standards' || kind === 'delivery') && (
        <FormField form={form} name="content" required label={t(`notices.recurring.text.${kind}`)} help={help(kind)}>
          {(field) => <Textarea {...field} rows={5} placeholder={t('notices.recurring.textSuch')} />}
        </FormField>
      )}
      {kind === 'duty_list' && (
        <>
          <FormField
            form={form}
            name="duty_content_day"
            label={
              <>
                <Sun aria-hidden className="mr-1 inline size-4" />
                {t('notices.recurring.dayDuties')}
              </>
            }
            help={help('duties')}
          >
            {(field) => <Textarea {...field} rows={6} placeholder={t('notices.recurring.daySuch')} />}
          </FormField>
          <FormField
            form={form}
            name="duty_content_night"
            label={
              <>
                <Moon aria-hidden className="mr-1 inline size-4" />
                {t('notices.recurring.nightDuties')}
              </>
            }
          >
            {(field) => <Textarea {...field} rows={6} placeholder={t('notices.recurring.nightSuch')} />}
          </FormField>
        </>
      )}
      {kind === 'inventory' && (
        <FormField
          form={form}
          name="products_per_shift"
          label={t('notices.recurring.products')}
          help={help('inventory')}
        >
          {(field) => <NumberInput {...field} decimals={0} className="max-w-24" />}
        </FormField>
      )}
      {branches.length > 0 && (
        <FormField
          form={form}
          name="branch_ids"
          label={t('notices.recurring.branches')}
          help={!chosen?.length && help(kind === 'duty_list' ? 'chooseBranches' : 'mayChooseBranches')}
        >
          {(field) => (
            <CheckboxGroup
              options={branches.map(({ id: value, name: label }) => ({ value, label }))}
              value={field.value}
              onValueChange={(ticked) => {
                // in the order in which they were ticked
                const kept = field.value.filter((one) => ticked.includes(one) || !branches.some(({ id }) => id === one))
                // Earlier choices keep their places and new ones go to the end: with b chosen,
                // ticking a gives b, a. Ids that have no checkbox, because the list of branches
                // lacks them, are kept as well; otherwise one tick would drop them unseen.
                field.onValueChange([...kept, ...ticked.filter((one) => !kept.includes(one))])
                // Read at the moment of the tick, so hours edited since the last render of this
                // field are not lost.
                const hours = form.getValues('branch_shift_config') ?? {}
                // Hours are rebuilt from the ticked branches. One that stays ticked keeps its
                // hours, an unticked one loses them, and ticking it again starts from the usual
                // ones. The field is set by code and not by its own input, so it has to be marked
                // dirty explicitly.
                form.setValue(
                  'branch_shift_config',
                  Object.fromEntries(ticked.map((branch) => [branch, hours[branch] ?? USUAL_HOURS])),
                  { shouldDirty: true },
                )
              }}
            />
          )}
        </FormField>
      )}
      {hasDays(kind) && (
        <>
          {Boolean(chosen?.length) && (
            <FormField
              form={form}
              name="branch_shift_config"
              required={false}
              label={t('notices.recurring.hours')}
              help={help('hours')}
            >
              {(field) => <BranchHours {...field} chosen={chosen ?? []} branches={branches} />}
            </FormField>
          )}
          {kind === 'duty_list' && <p className="k-help">{help('dutyList')}</p>}
          <FormField form={form} name="active_days" label={t('notices.recurring.days')}>
            {(field) => (
              <MultiStrip
                aria-label={t('notices.recurring.days')}
                value={field.value}
                onValueChange={field.onValueChange}
                options={WEEKDAY_OPTIONS.map((value) => ({ value, label: t(`notices.weekdays.${value}.short`) }))}
              />
            )}
          </FormField>
          <FormField form={form} name="active_from" label={t('notices.recurring.from')} short>
            {(field) => <DateInput {...field} />}
          </FormField>
          <FormField form={form} name="active_to" label={t('notices.recurring.to')} short>
            {(field) => <DateInput {...field} ahead />}
          </FormField>
          <p className="k-help">{help('dates')}</p>
        </>
      )}
      {accounts.length > 0 && (
        <FormField form={form} name="wa_account" label={t('notices.recurring.account')}>
          {(field) => (
            <Select
              {...field}
              placeholder={t('notices.firstConnected')}
              options={[
                { value: '', label: t('notices.automatic') },
                ...accounts.map((account) => ({
                  value: account.id,
                  label: `${accountName(account)}${account.connected ? '' : ` (${t('notices.pulse.cut')})`}`,
                })),
              ]}
            />
          )}
        </FormField>
      )}
      <FormField form={form} name="is_active">
        {(field) => <Switch {...field} label={t('notices.recurring.on')} />}
      </FormField>
    </Form>
  )
}
