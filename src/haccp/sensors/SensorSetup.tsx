/*
 * Shows the steps for making a thermometer send its readings, with the address to paste between
 * them. The address comes from pushAddress and is both shown and copied from one value, so the two
 * cannot differ.
 */
import { CopyButton } from '@/core/files'
import { isThisMachine } from '@/core/network'
import { inBold, useLanguage } from '@/core/texts'
import { Alert } from '@/core/ui'
import { pushAddress } from './pushAddress'

/**
 * Each name completes a text key, as Settings gives 'haccp.sensorStepSettings'. The order is the
 * order on screen, and the length numbers the second list: 7 steps, so it starts at 8.
 */
const stepsBefore = ['Settings', 'Identifier', 'Action', 'Trigger', 'Interval', 'Execute', 'Address'] as const

/** The steps in the maker's application, which speaks English, in the words that it uses. */
export function SensorSetup({ identifier }: { identifier: string | null }) {
  const { t } = useLanguage()
  // Without an identifier the address carries a placeholder in its place.
  const address = pushAddress(identifier)
  return (
    <section className="grid gap-3 text-sm">
      <h3>{t('haccp.sensorSetup')}</h3>
      <b>{t('haccp.sensorSteps')}</b>
      <ol className="grid list-decimal gap-1.5 pl-5">
        {stepsBefore.map((step) => (
          <li key={step}>{inBold(t(`haccp.sensorStep${step}`))}</li>
        ))}
      </ol>
      <div className="grid justify-items-start gap-2">
        <code className="w-full break-all rounded-md bg-paper p-3 select-all">{address}</code>
        {isThisMachine() && <Alert variant="wait">{t('labels.onlyHere')}</Alert>}
        <CopyButton text={address} label={t('haccp.copyAddress')} copied={t('haccp.webhookCopied')} />
      </div>
      <ol className="grid list-decimal gap-1.5 pl-5" start={stepsBefore.length + 1}>
        <li>{inBold(t('haccp.sensorStepName'))}</li>
        <li>
          <b className="text-herb">{t('haccp.sensorReady')}</b>
        </li>
      </ol>
      <p className="k-help">{t('haccp.sensorSilent')}</p>
    </section>
  )
}
