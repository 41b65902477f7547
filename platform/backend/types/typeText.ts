const numbers = /^(smallint|integer|bigint|numeric|real|double precision)$/

/** The TypeScript type of a value as JSON brings it. */
export function typeText(type: string, shape: string, choices: string[] | null = null): string {
  if (type.endsWith('[]')) return `${typeText(type.slice(0, -2), shape)}[]`
  if (type === 'json' || type === 'jsonb') return `Shaped<'${shape}'>`
  if (type === 'boolean') return 'boolean'
  const isNumber = numbers.test(type)
  if (choices) return choices.map((choice) => (isNumber ? choice : JSON.stringify(choice))).join(' | ')
  return isNumber ? 'number' : 'string'
}

const literal = `\\(*(?:'(?:[^']|'')*'|-?[\\d.]+)\\)*(?:::[\\w ]+\\)*)*`
const only = new RegExp(
  `^CHECK \\(+(?:"?\\w+"? IS NULL\\) OR \\()?\\(?"?\\w+"?\\)?(?:::[\\w ]+)? = ` +
    `(?:ANY \\(+ARRAY\\[(${literal}(?:, ${literal})*)\\]\\)*(?:::[\\w ]+\\[\\])?|(${literal}))\\)*$`,
)

/** The values that a check admits, when it says no more than a list of them. */
export function choicesOf(check: string): string[] | null {
  const match = only.exec(check)
  const list = match?.[1] ?? match?.[2]
  if (!list) return null
  return [...list.matchAll(/'((?:[^']|'')*)'|(?<![:\w])-?[\d.]+/g)].map(
    ([whole, text]) => text?.replaceAll("''", "'") ?? whole,
  )
}
