/*
 * Edits the customer display of one branch in a dialog. One hook, keyed by branch and
 * organisation, supplies the stored set-up and the functions that write it; the set-up becomes
 * form values, and a submit sends columns back through the same hook. The outer component only
 * decides when the inner one is mounted, while the inner one owns the form and watches four of its
 * fields to choose which sections to show. The logo and the slides don't wait for the save button:
 * they get writing functions of their own.
 */
import { ExternalLink } from 'lucide-react'
import { useState } from 'react'
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import {
  Button,
  ButtonLink,
  ColourInput,
  Dialog,
  DialogContent,
  DialogFooter,
  DialogHeader,
  DialogTitle,
  Field,
  Form,
  FormField,
  Loaded,
  NumberInput,
  Select,
  SkeletonLines,
  SubmitButton,
  Swatches,
  Switch,
  Textarea,
  TextInput,
  useForm,
} from '@/core/ui'
import { told } from '../../records/changes'
import { displayAddress, useCustomerDisplayConfig, useDisplaySecret } from '@/pos/floor'
import { CustomerDisplayMediaList } from './CustomerDisplayMediaList'
import { DISPLAY_SCHEMA, formValues, IDLE_MODES, THEMES } from './displaySetup'
import { LogoField } from './LogoField'

/**
 * Both ids are needed together: they select the set-up, go into the link and become part of the
 * path under which a logo is stored.
 */
interface Place {
  branchId: string
  organizationId: string
}

/** What the guests of a branch see on the second screen at the till. */
export function CustomerDisplaySetupDialog({
  open,
  onOpenChange,
  ...place
}: Place & { open: boolean; onOpenChange: (open: boolean) => void }) {
  // Starts as `open` and is only ever set to true, so the set-up is not read before the first
  // opening, and `Setup` is not unmounted when the dialog closes.
  const [wasOpened, setOpened] = useState(open)
  // State is set while rendering, which React answers by rendering again at once, so the content
  // is there in the same pass that opens the dialog. The `!wasOpened` test is what ends this:
  // without it each render while open would ask for another.
  if (open && !wasOpened) setOpened(true)
  // The close button and a finished submit go through the same `onOpenChange` as the dialog
  // itself, so the parent stays the one owner of `open`.
  return (
    <Dialog open={open} onOpenChange={onOpenChange}>
      {wasOpened && <Setup {...place} onClose={() => onOpenChange(false)} />}
    </Dialog>
  )
}

/** Stays while the dialog is closed, and with it what was typed and not saved. */
function Setup({ branchId, organizationId, onClose }: Place & { onClose: () => void }) {
  const { t } = useLanguage()
  // `config` is null as long as there is no set-up to show. That case matters three times below:
  // for the form's values, for what a submit sends and for whether slides can be added.
  const display = useCustomerDisplayConfig(branchId, organizationId)
  const { config, isUpdating } = display
  // The form state lives here, above the dialog's content, so it does not depend on that content
  // staying on the page. With a null config the form begins with the defaults of `formValues`,
  // such as the mode `logo` and 5 seconds for a slide.
  const form = useForm(DISPLAY_SCHEMA, { values: formValues(config) })
  // The order of the names must match the order of the variables on the left. These are the values
  // as they stand in the form, not yet checked by the schema, so the preview follows each change
  // of a colour.
  const [mode, theme, background, text] = useWatch({
    control: form.control,
    name: ['idle_mode', 'background_theme', 'custom_bg_color', 'custom_text_color'],
  })
  const secret = useDisplaySecret(branchId)
  // Has no origin yet; `DisplayLink` puts that in front.
  const link = displayAddress(organizationId, branchId, secret)

  // The title stands outside `Loaded`, so the dialog has a name while its content is still being
  // read. The mode decides the later sections: `logo` shows neither slides nor company details,
  // `slideshow` adds the slide time and the media, `slideshow_info` adds the three company texts
  // as well. The media list also needs `config.id`, so before the first save only the slide time
  // appears there.
  return (
    <DialogContent size="large">
      <DialogHeader>
        <DialogTitle>{display.isLoading ? t('posConfig.display.loading') : t('posConfig.display.title')}</DialogTitle>
      </DialogHeader>
      <Loaded<unknown> from={display.reading} skeleton={<SkeletonLines lines={6} />}>
        {() => (
          <Form
            form={form}
            onSubmit={(setup, changes) => {
              // the first save makes the set-up, with all that the form shows
              const columns = config ? changes : setup
              // Closes before the write has begun, so nobody waits for the backend in front of the
              // form. A failure therefore arrives when the dialog is already shut and goes to
              // `told`.
              onClose()
              // An existing set-up with nothing changed gives `{}` and sends no request. A first
              // save sends the whole form even if it was not touched, including
              // `idle_timeout_seconds`, which has no field here. The promise is returned so that
              // the form can follow the write, and it resolves to nothing either way.
              if (Object.keys(columns).length) return display.updateConfig(columns).then(() => undefined, told)
            }}
          >
            <FormField form={form} name="is_enabled" help={t('posConfig.display.enabledNote')}>
              {(field) => <Switch {...field} label={t('posConfig.display.enabled')} />}
            </FormField>
            <FormField form={form} name="idle_mode" label={t('posConfig.display.idle')}>
              {(field) => (
                <Select
                  {...field}
                  options={IDLE_MODES.map((value) => ({ value, label: t(`posConfig.display.modes.${value}`) }))}
                />
              )}
            </FormField>
            <LogoField
              branchId={branchId}
              organizationId={organizationId}
              url={display.logoDisplayUrl}
              onStored={display.updateConfig}
            />
            <FormField form={form} name="greeting_text" label={t('posConfig.display.welcome')}>
              {(field) => <TextInput {...field} placeholder="Witamy!" />}
            </FormField>
            <FormField
              form={form}
              name="background_theme"
              label={t('posConfig.display.theme')}
              help={t(`posConfig.display.themes.${theme}`)}
            >
              {(field) => (
                <Swatches
                  {...field}
                  options={THEMES.map((one) => ({ ...one, label: t(`posConfig.display.themes.${one.value}`) }))}
                />
              )}
            </FormField>
            {theme === 'custom' && (
              <>
                <div className="grid gap-x-3 gap-y-5 sm:grid-cols-2">
                  <FormField form={form} name="custom_bg_color" label={t('posConfig.display.background')}>
                    {(field) => <ColourInput {...field} value={field.value ?? ''} />}
                  </FormField>
                  <FormField form={form} name="custom_text_color" label={t('posConfig.display.fontColour')}>
                    {(field) => <ColourInput {...field} value={field.value ?? ''} />}
                  </FormField>
                </div>
                <p className="rounded-md px-4 py-3 text-center font-semibold" style={{ background, color: text }}>
                  {t('posConfig.display.preview')}
                </p>
              </>
            )}
            {mode !== 'logo' && (
              <>
                <FormField form={form} name="slide_duration_seconds" label={t('posConfig.display.slide')}>
                  {(field) => <NumberInput {...field} decimals={0} className="max-w-32" />}
                </FormField>
                {config && (
                  <CustomerDisplayMediaList
                    organizationId={organizationId}
                    configId={config.id}
                    media={display.media}
                    onAdd={display.addMediaBatch}
                    onRemove={display.removeMedia}
                    onReorder={display.reorderMedia}
                  />
                )}
              </>
            )}
            {mode === 'slideshow_info' && (
              <>
                <FormField form={form} name="company_info_hours" label={t('posConfig.display.hours')}>
                  {(field) => <Textarea {...field} placeholder={'Pon-Pt: 10:00-22:00\nSob-Nd: 11:00-23:00'} />}
                </FormField>
                <FormField form={form} name="company_info_social" label={t('posConfig.display.social')}>
                  {(field) => <Textarea {...field} placeholder={'FB: @mojarestauracja\nIG: @mojarestauracja'} />}
                </FormField>
                <FormField form={form} name="company_info_promotions" label={t('posConfig.display.deals')}>
                  {(field) => <Textarea {...field} placeholder={t('posConfig.display.dealsExample')} />}
                </FormField>
              </>
            )}
            <FormField form={form} name="thank_you_text" label={t('posConfig.display.thanks')}>
              {(field) => <TextInput {...field} placeholder="Dziękujemy!" />}
            </FormField>
            <FormField form={form} name="thank_you_duration_seconds" label={t('posConfig.display.thanksTime')}>
              {(field) => <NumberInput {...field} decimals={0} className="max-w-32" />}
            </FormField>
            <DisplayLink to={link} />
            <DialogFooter>
              <Button onClick={onClose}>{t('common.cancel')}</Button>
              <SubmitButton busy={isUpdating}>{t('posConfig.page.saveChanges')}</SubmitButton>
            </DialogFooter>
          </Form>
        )}
      </Loaded>
    </DialogContent>
  )
}

/**
 * Shows where the display is found, for copying to another device or for opening here.
 */
function DisplayLink({ to }: { to: string }) {
  const { t } = useLanguage()
  // A path alone would mean nothing on another device, so the origin of the present page completes
  // it. The field and the button share the result.
  const link = `${window.location.origin}${to}`
  // Focusing the field selects the whole address, so it can be copied without dragging over it. On
  // narrow screens the button shows just its icon, but its words stay readable for screen readers.
  return (
    <div className="flex items-start gap-2">
      <Field label={t('posConfig.display.link')} help={t('posConfig.display.linkNote')} className="min-w-0 flex-1">
        <TextInput readOnly value={link} onFocus={(event) => event.target.select()} />
      </Field>
      <ButtonLink
        href={link}
        target="_blank"
        rel="noopener"
        icon={ExternalLink}
        className="mt-7 max-sm:[&>span]:sr-only"
      >
        {t('posConfig.display.open')}
      </ButtonLink>
    </div>
  )
}
