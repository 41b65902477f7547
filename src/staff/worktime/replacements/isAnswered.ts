/** Colleagues answer in a list on the dashboard. Until it stands there, nobody is asked. */
export const isAnswered: boolean = false
