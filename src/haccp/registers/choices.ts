type Choice = string | { label: string }

/** Options of a choice, made of the codes and the keys of their texts. */
export const choicesOf = <Code extends string>(choices: Record<Code, Choice>, t: (key: string) => string) =>
  Object.entries<Choice>(choices).map(([value, choice]) => ({
    value: value as Code,
    label: t(typeof choice === 'string' ? choice : choice.label),
  }))

/** The key of a stored code's text; a code that is not known stands for itself. */
export const labelOf = (labels: Record<string, string>, code: string): string => labels[code] ?? code
