/** Who has it on that day: handed out by then, and not returned by then. The lists of the backend say the same. */
export const holderOn = <Held extends { assigned_date: string; return_date: string | null }>(
  assignments: Held[],
  day: string,
): Held | undefined =>
  assignments.find(({ assigned_date, return_date }) => assigned_date <= day && (!return_date || return_date > day))

/** What a person is called where he may have given no name. */
export const personName = ({ full_name, email }: { full_name: string | null; email: string | null }) =>
  full_name || email || 'N/A'
