/**
 * "((a OR b) OR c)" as "(a OR b OR c)". PostgreSQL writes either, and only the second again once it has read it: without
 * this, the same condition looks changed.
 */
export function flat(sql: string): string {
  let text = ''
  const open: { at: number; operator: string }[] = []
  const tokens = sql.match(/'(?:[^']|'')*'|"(?:[^"]|"")*"| OR | AND |[()]|[^'"() ]+| |['"]/g) ?? []
  tokens.forEach((token, index) => {
    const level = open.at(-1)
    if (token === '(') open.push({ at: text.length, operator: '' })
    else if (level && (token === ' OR ' || token === ' AND ')) level.operator = token
    else if (level && token === ')') {
      open.pop()
      const { at, operator } = level
      const before = text.slice(0, at)
      const follows = before.endsWith(operator)
      // behind NOT or the name of a function it stays
      if (operator && (follows || (before.endsWith('(') && tokens[index + 1] === operator))) {
        text = before + text.slice(at + 1)
        return
      }
    }
    text += token
  })
  return text
}
