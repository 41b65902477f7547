import { type Option, Strip } from '@/core/ui'

/** The parts of one tab; where they are too many for a phone, they move under the finger. */
export const Parts = <Part extends string>(props: {
  'aria-label': string
  options: Option<Part>[]
  value: Part
  onValueChange: (part: Part) => void
}) => (
  <Strip
    {...props}
    className="mb-4 w-fit [scrollbar-width:none] max-md:-mx-4 max-md:w-auto max-md:overflow-x-auto max-md:px-4"
  />
)
