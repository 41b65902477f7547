/*
 * Shows a business listing from Google as one form and saves what was changed in it. The location
 * is loaded first, then turned into form values; edits to services are kept beside the form in
 * their own state, because they are laid over the service list instead of being a field. On
 * saving, both are worked out against a newly read location and sent as one update. The category
 * pickers search Google's list as somebody types and write their choice into the same form.
 */
import { useState } from 'react'
import { type TextIn, useLanguage } from '@/core/texts'
import {
  Alert,
  Combobox,
  Form,
  FormField,
  MultiCombobox,
  Section,
  Select,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import { FromGoogle } from '../FromGoogle'
import type { BusinessLocation, Category } from '../listing'
import { OutsideLink } from '../OutsideLink'
import { RefreshButton } from '../RefreshButton'
import { categoriesOf, categoryId, type Entry, entryOf, fieldsOf, schema } from './entry'
import { changedServices, type ServiceEdits, servicesWith, withService } from './services'
import { ServicesEditor } from './ServicesEditor'
import {
  useBusinessLocation,
  useCategorySearch,
  useNewestLocation,
  useUpdateBusinessLocation,
} from './useBusinessLocation'

/**
 * Checked before a label is created: with ten in place, typing another does nothing.
 */
const mostLabels = 10
/**
 * A longer label is shortened to its first 255 characters, without a message.
 */
const longestLabel = 255
/**
 * Counts the additional categories alone, not the primary one. The picker's list is cut after the
 * ninth, so a tenth choice does not stay.
 */
const mostCategories = 9
const phoneExample = '+48 123 456 789'

/** What the listing says of the business. */
export function BusinessInfoTab({ credentialsId }: { credentialsId: string }) {
  const found = useBusinessLocation(credentialsId)
  return (
    <FromGoogle from={found}>{(location) => <InformationForm {...{ credentialsId, location, found }} />}</FromGoogle>
  )
}

/**
 * Gets a location that has already loaded, so the form can take its first values from it directly.
 * The query result comes along as well, for the refresh button.
 */
function InformationForm({
  credentialsId,
  location,
  found,
}: {
  credentialsId: string
  location: BusinessLocation
  found: ReturnType<typeof useBusinessLocation>
}) {
  const { t: text } = useLanguage()
  // Shortens the keys to those of this tab; TextIn still has them checked by type.
  const t = (key: TextIn<'googleProfile.information'>, values?: Record<string, string | number>) =>
    text(`googleProfile.information.${key}`, values)
  const newest = useNewestLocation(credentialsId)
  const update = useUpdateBusinessLocation(credentialsId)
  // The form gets two views of the listing: the values it shows, from the loaded location, and a
  // way to read the present ones. Both pass through entryOf, so they have the same shape and can
  // be compared field by field.
  const form = useForm(schema, { values: entryOf(location), newest: async () => entryOf(await newest()) })
  // Watched because other parts of the page depend on them before anything is saved: the warning
  // about closing for good, and the category handed to the services editor.
  const [status, primaryCategory] = form.watch(['status', 'primaryCategory'])
  // Holds only the differences, by the service's id, and an empty object means none. The rows on
  // screen are made anew from the location and these edits at each render, so a refreshed location
  // shows through wherever nothing was edited.
  const [services, setServices] = useState<ServiceEdits>({})
  const { storefrontAddress: address, metadata } = location

  // Returns false when the update fails, which leaves the service edits in place for another try.
  // After success, or when there was nothing to send, they are cleared.
  const save = async (entry: Entry, changes: Partial<Entry>) => {
    // The location on screen may be old by now. Service changes are worked out against this one,
    // so that the list sent is based on what the listing holds at the moment of saving.
    const now = await newest()
    const serviceItems = changedServices(now, services)
    // The serviceItems key is left out altogether when no service changed; spreading undefined
    // adds nothing. An update of the name alone therefore does not mention services.
    const fields = { ...fieldsOf(changes, entry, now), ...(serviceItems && { serviceItems }) }
    try {
      // Edits that come to nothing against the newest location make no request.
      if (Object.keys(fields).length > 0) await update.mutateAsync(fields)
    } catch {
      // the reason has been said
      return false
    }
    // Must wait until the update has gone through. The edits are now part of the listing, and if
    // they stayed they would be counted as unsaved.
    setServices({})
  }
  // The form knows nothing of the service edits, so beside passes it their number and a way to
  // discard them. The services section is hidden only when Google says outright that the list
  // cannot be modified; a missing flag leaves it shown. The label picker offers just the labels
  // already chosen, as they are free text and new ones come through onCreate.
  return (
    <Form
      className="pt-0"
      form={form}
      onSubmit={save}
      saveBar
      saveLabel={t('save')}
      beside={{ changes: Object.keys(services).length, onDiscard: () => setServices({}) }}
    >
      {metadata?.hasPendingEdits && <Alert>{t('pending')}</Alert>}
      <Section title={t('basics')} tools={<RefreshButton from={found} />}>
        <div className="grid gap-5">
          <FormField form={form} name="name" label={t('name')}>
            {(field) => <TextInput {...field} placeholder={t('nameExample')} />}
          </FormField>
          <FormField form={form} name="description" label={t('description')} help={t('descriptionHelp')}>
            {(field) => (
              <>
                <Textarea {...field} rows={4} maxLength={750} placeholder={t('descriptionExample')} />
                <small className="k-soft">{field.value?.length ?? 0}/750</small>
              </>
            )}
          </FormField>
          <FormField form={form} name="website" label={t('website')}>
            {(field) => <TextInput {...field} type="url" placeholder="https://..." />}
          </FormField>
          <FormField form={form} name="storeCode" label={t('storeCode')} help={t('storeCodeHelp')}>
            {(field) => <TextInput {...field} placeholder={t('storeCodeExample')} />}
          </FormField>
        </div>
      </Section>

      <Section title={t('phones')}>
        <div className="grid gap-5">
          <FormField form={form} name="mainPhone" label={t('mainPhone')}>
            {(field) => <TextInput {...field} type="tel" placeholder={phoneExample} />}
          </FormField>
          {(['phone1', 'phone2'] as const).map((name, place) => (
            <FormField key={name} form={form} name={name} label={t('anotherPhone', { number: place + 1 })}>
              {(field) => <TextInput {...field} type="tel" />}
            </FormField>
          ))}
          <FormField form={form} name="adPhone" label={t('adPhone')} help={t('adPhoneHelp')}>
            {(field) => <TextInput {...field} type="tel" placeholder={phoneExample} />}
          </FormField>
        </div>
      </Section>

      <Section title={t('statusTitle')}>
        <FormField form={form} name="status" label={t('status')}>
          {(field) => (
            <Select {...field} options={schema.shape.status.options.map((value) => ({ value, label: t(value) }))} />
          )}
        </FormField>
        {status === 'CLOSED_PERMANENTLY' && (
          <Alert variant="destructive" className="mt-3">
            {t('closedWarning')}
          </Alert>
        )}
      </Section>

      <Section title={t('labels')} note={t('labelsHelp')}>
        <FormField form={form} name="labels" label={t('labels')}>
          {({ value: labels, onValueChange, ...field }) => (
            <>
              <MultiCombobox
                {...field}
                options={labels.map((label) => ({ value: label, label }))}
                placeholder={t('labelsExample')}
                value={labels}
                onValueChange={onValueChange}
                onCreate={(label) =>
                  labels.length < mostLabels && onValueChange([...labels, label.slice(0, longestLabel)])
                }
              />
              <small className="k-soft">{t('labelsCount', { count: labels.length })}</small>
            </>
          )}
        </FormField>
      </Section>

      <Section title={t('categories')} note={t('categoriesHelp')}>
        <Categories credentialsId={credentialsId} form={form} known={categoriesOf(location)} />
      </Section>

      {address && (
        <Section title={t('address')} note={t('addressHelp')}>
          <p>{[address.addressLines?.join(', '), address.postalCode, address.locality].filter(Boolean).join(', ')}</p>
        </Section>
      )}

      {metadata?.canModifyServiceList !== false && (
        <Section title={t('services')} note={t('servicesHelp')}>
          <ServicesEditor
            rows={servicesWith(location, services)}
            onChange={(id, row) => setServices((all) => withService(all, id, row))}
            categoryId={categoryId(primaryCategory)}
          />
        </Section>
      )}

      {(metadata?.mapsUri || metadata?.newReviewUri) && (
        <Section title={t('googleLinks')}>
          <p className="flex flex-wrap gap-x-6 gap-y-2">
            {metadata.mapsUri && <OutsideLink to={metadata.mapsUri}>{t('maps')}</OutsideLink>}
            {metadata.newReviewUri && <OutsideLink to={metadata.newReviewUri}>{t('newReview')}</OutsideLink>}
          </p>
        </Section>
      )}
    </Form>
  )
}

/**
 * The value is Google's resource name, which is what gets saved; it also serves as the label when
 * there is no display name.
 */
const optionOf = ({ name, displayName = name }: Category) => ({ value: name, label: displayName })

/** Google's own categories, found by a part of their names. */
function Categories({
  credentialsId,
  form,
  known,
}: {
  credentialsId: string
  form: ReturnType<typeof useForm<Entry, Entry>>
  known: readonly Category[]
}) {
  const { t } = useLanguage()
  const [query, setQuery] = useState('')
  // Trimmed, so a space before or after the words does not start another search. Until an answer
  // arrives the list of options is empty.
  const { data: found = [], isFetching } = useCategorySearch(credentialsId, query.trim())
  const additional = form.watch('additionalCategories')
  // Shared by both pickers, so typing in either one changes the options of both. The listing's own
  // categories are passed as chosen because the current search may not contain them, and a bare
  // value has no readable label.
  const search = {
    options: found.map(optionOf),
    chosen: known.map(optionOf),
    onSearch: setQuery,
    loading: isFetching,
    placeholder: t('googleProfile.information.categoryExample'),
  }
  return (
    <div className="grid gap-5">
      <FormField form={form} name="primaryCategory" label={t('googleProfile.information.primaryCategory')} required>
        {(field) => <Combobox {...field} {...search} />}
      </FormField>
      <FormField
        form={form}
        name="additionalCategories"
        label={t('googleProfile.information.additionalCategories', { count: additional.length })}
      >
        {({ onValueChange, ...field }) => (
          <MultiCombobox
            {...field}
            {...search}
            onValueChange={(names) => onValueChange(names.slice(0, mostCategories))}
          />
        )}
      </FormField>
    </div>
  )
}
