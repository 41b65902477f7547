/*
 * Gives a row to each entry of DELIVERY_PLATFORMS, with its amount and a photo upload. The
 * platform's id ties the row together: it is the key in values.sales, the end of the attachment
 * type and part of the field's id. The platform "other" has a further field for its name, kept in
 * other_name.
 */
import { useId } from 'react'
import { DELIVERY_PLATFORMS } from '@/core/constants'
import { useLanguage } from '@/core/texts'
import { MoneyInput, TextInput } from '@/core/ui'
import { DailyReportAttachmentUpload } from '../attachments/DailyReportAttachmentUpload'
import type { PartProps } from './tabs'

/** What each delivery platform took. */
export function DeliveryTab({ values, change, attachments, canChange }: PartProps) {
  const { t } = useLanguage()
  // Joined with the platform id so that each label finds its own input.
  const id = useId()
  // An amount is handed on as a patch with one platform, such as { sales: { other: 45 } }. The
  // other platforms keep their amounts only as long as change merges sales instead of replacing
  // it.
  return (
    <>
      <h2 className="mb-2">{t('dailyReports.deliveryPlatforms')}</h2>
      <ul>
        {DELIVERY_PLATFORMS.map(({ id: platform, name }) => (
          <li
            key={platform}
            className="grid grid-cols-[8rem_minmax(0,1fr)_auto] items-center gap-2 py-1 max-md:grid-cols-[minmax(0,1fr)_auto]"
          >
            <label htmlFor={`${id}-${platform}`} className="k-label max-md:col-span-2 max-md:-mb-1">
              {name}
            </label>
            {platform === 'other' && (
              <TextInput
                aria-label={t('dailyReports.enterPlatformName')}
                placeholder={t('dailyReports.enterPlatformName')}
                className="md:col-start-2"
                disabled={!canChange}
                value={values.other_name ?? ''}
                onValueChange={(other_name) => change({ other_name })}
              />
            )}
            <div className={platform === 'other' ? 'md:col-start-2' : undefined}>
              <MoneyInput
                id={`${id}-${platform}`}
                placeholder="0,00"
                disabled={!canChange}
                value={values.sales[platform] ?? null}
                onValueChange={(amount) => change({ sales: { [platform]: amount } })}
              />
            </div>
            <DailyReportAttachmentUpload
              type={`delivery_${platform}`}
              label={t('dailyReports.platformPhoto', { platform: name })}
              {...{ attachments, canChange }}
            />
          </li>
        ))}
      </ul>
    </>
  )
}
