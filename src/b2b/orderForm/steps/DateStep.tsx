/*
 * Asks for the expected delivery day, from today in Poland onwards. Editing the field reports
 * through onValueChange alone; onChoose is called by the buttons, with the chosen day or, when the
 * step is skipped, with null.
 */
import { getPolishToday, writeDay } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { Button, DateInput, Field } from '@/core/ui'

export function DateStep({
  value,
  onValueChange,
  onChoose,
}: {
  value: string | null
  onValueChange: (day: string | null) => void
  onChoose: (day: string | null) => void
}) {
  const { t, locale } = useLanguage()
  return (
    <div className="k-form">
      <h2>{t('b2b.expectedDeliveryDate')}</h2>
      <Field label={t('b2b.selectDate')}>
        <DateInput min={getPolishToday()} value={value} onValueChange={onValueChange} />
      </Field>
      <Button large disabled={!value} onClick={() => onChoose(value)}>
        {value ? writeDay(value, locale, { weekday: true, year: false, begins: true }) : t('b2b.selectDate')}
      </Button>
      <Button variant="plain" onClick={() => onChoose(null)}>
        {t('b2b.skipDeliveryDate')}
      </Button>
    </div>
  )
}
