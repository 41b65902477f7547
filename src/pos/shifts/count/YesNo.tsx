/*
 * Asks a question to be answered with yes or no, translating between the boolean outside and the
 * strings that Strip works with.
 */
import { useId } from 'react'
import { useLanguage } from '@/core/texts'
import { Strip } from '@/core/ui'

/** A question with its two answers. */
export function YesNo({
  question,
  value,
  onChange,
  mustBeYes = false,
}: {
  question: string
  value: boolean
  onChange: (value: boolean) => void
  /**
   * disables "no" but leaves `value` alone, so a false passed in still shows as "no"
   */
  mustBeYes?: boolean
}) {
  const { t } = useLanguage()
  const id = useId()
  return (
    <section aria-labelledby={id}>
      <p id={id} className="mb-2 font-semibold">
        {question}
      </p>
      <Strip
        aria-label={question}
        options={[
          { value: 'yes', label: t('cashCount.yes') },
          { value: 'no', label: t('cashCount.no'), disabled: mustBeYes },
        ]}
        value={value ? 'yes' : 'no'}
        onValueChange={(answer) => onChange(answer === 'yes')}
      />
    </section>
  )
}
