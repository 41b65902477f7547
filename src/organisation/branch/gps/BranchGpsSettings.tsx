/*
 * Lets an editor set a branch's coordinates and the radius around them, by typing, from the
 * device's own location or from the branch's address. useGpsSettings holds the three typed texts
 * and does the locating, searching and saving, while this component draws them and passes changes
 * on. The address is only read here, from the form shared by the branch panels. Locating and
 * searching merely fill the fields, so nothing is stored until the form is submitted.
 */
import { LocateFixed, MapPin, Search } from 'lucide-react'
import { useWatch } from 'react-hook-form'
import { useLanguage } from '@/core/texts'
import { Alert, Button, ButtonLink, Field, FieldRow, RecordHead, Section, TextInput } from '@/core/ui'
import { ForEditors } from '../ForEditors'
import type { BranchPanelProps } from '../panel'
import { useGpsSettings } from './useGpsSettings'

/** Where the branch stands and how near to it the time clock takes a card. */
export default function BranchGpsSettings({ branch, form, onUpdate }: BranchPanelProps) {
  const { t } = useLanguage()
  // These entries live apart from the shared branch form, which is why the panel has a form
  // element and a save button of its own.
  const gps = useGpsSettings(branch, onUpdate)
  const { latitude, longitude, radius } = gps.entries
  // Watching the shared form means the search uses the address as it stands there now, including
  // edits not yet saved. The search button appears once there is a street or a city.
  const [street, postalCode, city, country] = useWatch({
    control: form.control,
    name: ['address_street', 'address_postal_code', 'address_city', 'address_country'],
  })
  // The test is on text, not on numbers, so a coordinate of "0" counts as set, while blanks alone
  // do not. Both coordinates are needed before the map link and the summary appear. They follow
  // what is in the fields, saved or not.
  const isPlaced = Boolean(latitude.trim() && longitude.trim())
  // The data-unsaved attribute is present only while the entries differ from the stored position;
  // undefined makes React leave it out. In the summary an empty radius is shown as 100, the same
  // default readPosition applies when saving.
  return (
    <>
      <RecordHead title={t('branchGps.title')}>{t('branchGps.description')}</RecordHead>
      <Alert role="note">{t('branchGps.howItWorks')}</Alert>
      <form
        data-unsaved={gps.isChanged || undefined}
        onSubmit={(event) => {
          // Without this the browser would submit the form itself and reload the page, losing what
          // was typed.
          event.preventDefault()
          gps.save()
        }}
      >
        <ForEditors>
          <Section title={t('branchGps.coordinates')}>
            <FieldRow>
              <Field label={t('branchGps.latitude')}>
                <TextInput
                  placeholder="np. 52.2297"
                  value={latitude}
                  onValueChange={(text) => gps.change({ latitude: text })}
                />
              </Field>
              <Field label={t('branchGps.longitude')}>
                <TextInput
                  placeholder="np. 21.0122"
                  value={longitude}
                  onValueChange={(text) => gps.change({ longitude: text })}
                />
              </Field>
              <Field label={t('branchGps.radius')} help={t('branchGps.radiusHelp')}>
                <TextInput
                  inputMode="numeric"
                  placeholder="100"
                  value={radius}
                  onValueChange={(text) => gps.change({ radius: text })}
                />
              </Field>
            </FieldRow>
            <div className="flex flex-wrap gap-2 pt-3">
              <Button icon={LocateFixed} busy={gps.isLocating} onClick={gps.locate}>
                {t('branchGps.locate')}
              </Button>
              {isPlaced && (
                <ButtonLink
                  variant="plain"
                  icon={MapPin}
                  target="_blank"
                  rel="noreferrer"
                  href={`https://www.google.com/maps?q=${latitude.trim()},${longitude.trim()}`}
                >
                  {t('branchGps.onMap')}
                </ButtonLink>
              )}
            </div>
          </Section>
          <Section title={t('branchGps.fromAddress')}>
            {street || city ? (
              <>
                <p className="text-sm text-soft">{t('branchGps.searchHelp')}</p>
                <p className="py-2 text-sm">
                  {t('branchGps.address')}: {[street, postalCode, city].filter(Boolean).join(', ')}
                </p>
                <Button
                  icon={Search}
                  busy={gps.isSearching}
                  onClick={() => gps.searchAddress({ street, postalCode, city, country })}
                >
                  {t('branchGps.searchAddress')}
                </Button>
              </>
            ) : (
              <p className="text-sm text-soft">{t('branchGps.noAddress')}</p>
            )}
            {gps.hasSearchFailed && <Alert className="mt-3">{t('branchGps.otherWays')}</Alert>}
          </Section>
          <div className="grid justify-items-start gap-3 pt-5 pb-8">
            {isPlaced ? (
              <p className="text-sm">
                <b>{t('branchGps.present')}</b> {t('branchGps.position')}: {latitude}, {longitude}.{' '}
                {t('branchGps.allowed')}: {radius.trim() || 100}m
              </p>
            ) : (
              <Alert variant="wait">{t('branchGps.notSet')}</Alert>
            )}
            <Button variant="primary" type="submit" busy={gps.isSaving}>
              {t('branchGps.save')}
            </Button>
          </div>
        </ForEditors>
      </form>
    </>
  )
}
