/*
 * Draws the fields for a new promotion without keeping any of their values itself. Each field
 * reports its change through onChange with a complete new Entered, which comes back as the entered
 * prop on the next render. Submitting calls onAdd without arguments, because the owner already
 * holds the values. The submit handler and the button share one readiness check, so an incomplete
 * promotion is not sent.
 */
import { useLanguage } from '@/core/texts'
import { Button, DateInput, Field, hasUnread, MultiStrip, NumberInput, Select, TextInput } from '@/core/ui'
import type { Promotion } from './usePromotions'
import { takeFocus } from '../takeFocus'
import { useTyped } from '../useTyped'

/**
 * Values as the inputs use them, not as they are stored: the owner converts the coupon, the days
 * and the value when it saves.
 */
export interface Entered {
  /** what it is stored under, also when it is sent again after a lost answer */
  id: string
  name: string
  pricing_effect: Promotion['pricing_effect']
  /**
   * A percentage or an amount in zł, depending on pricing_effect; null until a number has been
   * entered.
   */
  value: number | null
  least: number | null
  coupon: string
  /**
   * Digits from "1" for Monday to "7" for Sunday, kept as strings because they are also the option
   * values of the strip.
   */
  days: string[]
  from: string | null
  to: string | null
}

const week = ['1', '2', '3', '4', '5', '6', '7'] as const

/**
 * A function and not a constant, because each promotion needs an id of its own. All seven days are
 * chosen at the start, which toDayOfWeek stores as null, meaning no limit by day.
 */
export const nothingEntered = (): Entered => ({
  id: crypto.randomUUID(),
  name: '',
  pricing_effect: 'percentage_off',
  value: null,
  least: null,
  coupon: '',
  days: [...week],
  from: null,
  to: null,
})

const effects = ['percentage_off', 'price_off'] as const

/** Closing it keeps what was typed. */
export function PromotionForm({
  entered,
  onChange,
  onAdd,
  isAdding,
  onClose,
}: {
  entered: Entered
  onChange: (entered: Entered) => void
  onAdd: () => void
  isAdding: boolean
  onClose: () => void
}) {
  const { t } = useLanguage()
  const { name, pricing_effect, value, days } = entered
  // Merges into the values of the current render, so two calls within one render would leave just
  // the second change. Fields that change together belong in one call.
  const change = (entries: Partial<Entered>) => onChange({ ...entered, ...entries })
  const isPercentage = pricing_effect === 'percentage_off'
  // The upper limit holds for percentages alone: 120 is refused as "%" but accepted as "zł". It is
  // worked out anew on each render, so switching the type from zł to percent with 120 entered
  // disables the button. At least one day is required, since none would be stored as "-------".
  const isReady = name && value !== null && value > 0 && (!isPercentage || value <= 100) && days.length > 0
  const unit = isPercentage ? '%' : 'zł'
  return (
    <form
      {...useTyped()}
      className="my-3 grid gap-4 rounded-lg bg-paper p-4 md:grid-cols-2"
      onSubmit={(event) => {
        event.preventDefault()
        // The button covers readiness and a running save; hasUnread is asked here, at the moment
        // of submitting, because it needs the form element.
        if (isReady && !isAdding && !hasUnread(event.currentTarget)) onAdd()
      }}
    >
      <Field label={t('deliveryMenu.promotions.name')}>
        <TextInput
          ref={takeFocus}
          placeholder={t('deliveryMenu.promotions.nameExample')}
          value={name}
          onValueChange={(typed) => change({ name: typed })}
        />
      </Field>
      <Field label={t('deliveryMenu.promotions.type')}>
        <Select
          value={pricing_effect}
          onValueChange={(effect) => change({ pricing_effect: effect })}
          options={effects.map((effect) => ({ value: effect, label: t(`deliveryMenu.promotions.types.${effect}`) }))}
        />
      </Field>
      <Field label={`${t('deliveryMenu.promotions.value')} (${unit})`}>
        <NumberInput
          decimals={isPercentage ? 0 : 2}
          unit={unit}
          placeholder={isPercentage ? '20' : '10,00'}
          value={value}
          onValueChange={(typed) => change({ value: typed })}
        />
      </Field>
      <Field label={t('deliveryMenu.promotions.least')}>
        <NumberInput
          decimals={2}
          unit="zł"
          placeholder={t('deliveryMenu.promotions.leastExample')}
          value={entered.least}
          onValueChange={(least) => change({ least })}
        />
      </Field>
      <Field label={t('deliveryMenu.promotions.coupon')}>
        <TextInput
          placeholder={t('deliveryMenu.promotions.couponExample')}
          value={entered.coupon}
          onValueChange={(coupon) => change({ coupon })}
        />
      </Field>
      <Field label={t('deliveryMenu.promotions.days')}>
        <MultiStrip
          aria-label={t('deliveryMenu.promotions.days')}
          value={days}
          onValueChange={(chosen) => change({ days: chosen })}
          options={week.map((day) => ({ value: day, label: t(`deliveryMenu.days.${day}`) }))}
        />
      </Field>
      <Field label={t('deliveryMenu.promotions.from')}>
        <DateInput value={entered.from} onValueChange={(from) => change({ from })} />
      </Field>
      <Field label={t('deliveryMenu.promotions.to')}>
        <DateInput value={entered.to} onValueChange={(to) => change({ to })} />
      </Field>
      <div className="flex justify-end gap-2 md:col-span-2">
        <Button onClick={onClose}>{t('deliveryMenu.cancel')}</Button>
        <Button type="submit" variant="primary" busy={isAdding} disabled={!isReady || isAdding}>
          {t('deliveryMenu.promotions.add')}
        </Button>
      </div>
    </form>
  )
}
