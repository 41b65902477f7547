import type { ReactNode } from 'react'

/** One of several, to tap; below its name stand spans. */
export const OptionCard = ({
  name,
  isChosen,
  onChoose,
  children,
}: {
  name: ReactNode
  isChosen: boolean
  onChoose: () => void
  children?: ReactNode
}) => (
  <button
    type="button"
    className="k-option"
    aria-pressed={isChosen}
    data-pressed={isChosen ? '' : undefined}
    onClick={onChoose}
  >
    <b>{name}</b>
    {children}
  </button>
)
