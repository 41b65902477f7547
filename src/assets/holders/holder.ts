interface Assignment {
  assigned_date: string
  return_date: string | null
}

/** Handed out by that day, and not returned by then. The lists of the backend say the same. */
export const isHeldOn =
  (day: string) =>
  ({ assigned_date, return_date }: Assignment): boolean =>
    assigned_date <= day && (!return_date || return_date > day)

/** Who has it on that day. */
export const holderOn = <Held extends Assignment>(assignments: Held[], day: string): Held | undefined =>
  assignments.find(isHeldOn(day))

/** What a person is called where he may have given no name. */
export const personName = ({ full_name, email }: { full_name: string | null; email: string | null }) =>
  full_name || email || 'N/A'
