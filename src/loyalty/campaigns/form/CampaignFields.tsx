/*
 * Draws the inputs of a campaign, bound to a form that the caller owns, so nothing is kept or
 * saved here. The watched values feed back into the layout: title and body drive the counters
 * under their fields, the target picks the number of customers shown as help, and a chosen day
 * brings up the field for the hour. The limits and the list of groups come from campaignForm,
 * which also validates with them.
 */
import { useWatch } from 'react-hook-form'
import { getPolishToday } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { DateInput, FormField, Select, Textarea, TextInput, TimeInput } from '@/core/ui'
import { audiences, type CampaignForm, longest } from './campaignForm'

export function CampaignFields({
  form,
  audiences: sizes,
}: {
  form: CampaignForm
  audiences: Record<(typeof audiences)[number], number> | undefined
}) {
  const { t, count } = useLanguage()
  // Watching just these four redraws the counters, the group's size and the hour field as somebody
  // types. An hour that stays in the form after its day is emptied does no harm, as columnsOf
  // needs both to make a moment.
  const [title, body, target, day] = useWatch({ control: form.control, name: ['title', 'body', 'target', 'day'] })
  // Null and undefined count as 0. The length is in UTF-16 units, as the browser's maxLength
  // counts it, so an emoji can use up two or more of the 60.
  const typed = (text: string | null | undefined, most: number) =>
    t('loyalty.campaigns.typed', { count: text?.length ?? 0, most })
  // Stays undefined until the counts have arrived, which hides the help. A group of 0 customers is
  // still a number, and the check against undefined below lets it show.
  const size = target && sizes?.[target]
  return (
    <>
      <h2>{t('loyalty.campaigns.content')}</h2>
      <FormField
        form={form}
        name="title"
        label={t('loyalty.campaigns.messageTitle')}
        help={typed(title, longest.title)}
      >
        {(field) => <TextInput {...field} maxLength={longest.title} placeholder={t('loyalty.campaigns.titleSuch')} />}
      </FormField>
      <FormField form={form} name="body" label={t('loyalty.campaigns.body')} help={typed(body, longest.body)}>
        {(field) => (
          <Textarea {...field} rows={3} maxLength={longest.body} placeholder={t('loyalty.campaigns.bodySuch')} />
        )}
      </FormField>
      <h2>{t('loyalty.campaigns.recipients')}</h2>
      <FormField
        form={form}
        name="target"
        label={t('loyalty.campaigns.group')}
        help={size !== undefined && count(size, 'loyalty.campaigns.customers')}
      >
        {(field) => (
          <Select
            {...field}
            options={audiences.map((value) => ({ value, label: t(`loyalty.campaigns.groups.${value}`) }))}
          />
        )}
      </FormField>
      <FormField
        form={form}
        name="day"
        label={t('loyalty.campaigns.planOptional')}
        help={t('loyalty.campaigns.emptyIsDraft')}
        short
      >
        {(field) => <DateInput {...field} min={getPolishToday()} />}
      </FormField>
      {day && (
        <FormField form={form} name="time" label={t('loyalty.campaigns.time')} short required>
          {(field) => <TimeInput {...field} />}
        </FormField>
      )}
    </>
  )
}
