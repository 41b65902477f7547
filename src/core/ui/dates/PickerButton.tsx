import { Field } from '@base-ui/react/field'
import { ChevronDown } from 'lucide-react'
import type { ReactNode, Ref } from 'react'
import { cx } from '../cx'
import { PopoverTrigger } from '../floating/Popover'

/** Looks like a Select and opens a calendar. */
export const PickerButton = ({
  className,
  ref,
  children,
  ...rest
}: {
  disabled?: boolean
  className?: string
  'aria-label'?: string
  ref?: Ref<HTMLButtonElement>
  children: ReactNode
}) => (
  <PopoverTrigger>
    <Field.Control
      // the trigger around it adds the states
      // oxlint-disable-next-line jsx-a11y/prefer-tag-over-role, jsx-a11y/role-has-required-aria-props
      role="combobox"
      {...rest}
      className={cx('k-select', className)}
      render={
        <button type="button" ref={ref}>
          <span>{children}</span>
          <ChevronDown aria-hidden />
        </button>
      }
    />
  </PopoverTrigger>
)
