/** Options of a choice, made of the codes and the keys of their texts. */
export const choicesOf = <Code extends string>(labels: Record<Code, string>, t: (key: string) => string) =>
  Object.entries<string>(labels).map(([value, label]) => ({ value: value as Code, label: t(label) }))
