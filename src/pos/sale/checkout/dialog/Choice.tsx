import { Button, type ButtonProps } from '@/core/ui'

/** A button that stays down while what it stands for holds. */
export const Choice = ({ chosen, ...rest }: ButtonProps & { chosen: boolean }) => (
  <Button {...rest} aria-pressed={chosen} data-pressed={chosen ? '' : undefined} />
)
