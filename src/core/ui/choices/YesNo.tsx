import { useKitTexts } from '../texts/KitTexts'
import { Strip } from './RadioGroup'

/** A question that somebody has to answer: nothing is chosen beforehand. What is on or off by itself is a Switch. */
export function YesNo({
  value,
  onValueChange,
  yes,
  no,
  ...rest
}: {
  value: boolean | null
  onValueChange: (value: boolean) => void
  /** The answers in words of their own: "Zgodna", "Niezgodna". */
  yes?: string
  no?: string
  disabled?: boolean
  className?: string
  'aria-label'?: string
  onBlur?: () => void
}) {
  const texts = useKitTexts()
  return (
    <Strip
      {...rest}
      options={[
        { value: 'yes', label: yes ?? texts.yes },
        { value: 'no', label: no ?? texts.no },
      ]}
      value={value === null ? null : value ? 'yes' : 'no'}
      onValueChange={(answer) => onValueChange(answer === 'yes')}
    />
  )
}
