import type { TextKey, Translate } from '@/core/texts'

type Choice = TextKey | { label: TextKey }

/** Options of a choice, made of the codes and the keys of their texts. */
export const choicesOf = <Code extends string>(choices: Readonly<Record<Code, Choice>>, t: Translate) =>
  Object.entries<Choice>(choices).map(([value, choice]) => ({
    value: value as Code,
    label: t(typeof choice === 'string' ? choice : choice.label),
  }))
