/**
 * What a branch needs in a month: where the month says something of a position on a weekday, that takes the place of all that
 * the template says of it there.
 */
export const requirementsInForce = <Row extends { day_of_week: number; position_id: string }>(
  ofMonth: Row[],
  template: Row[],
): Row[] => [
  ...ofMonth,
  ...template.filter(
    (row) => !ofMonth.some((own) => own.day_of_week === row.day_of_week && own.position_id === row.position_id),
  ),
]
