interface Token {
  text: string
  start: number
  end: number
}

const token =
  /--[^\n]*|\/\*[\s\S]*?\*\/|\be'(?:[^'\\]|\\.|'')*'|'(?:[^']|'')*'|"(?:[^"]|"")*"|(\$\w*\$)[\s\S]*?\1|\$\d+|[a-z_]\w*|\d+(?:\.\d+)?|\.\.|:=|<<|>>|\S/gi

const tokensOf = (source: string): Token[] =>
  [...source.matchAll(token)]
    .filter(([text]) => !/^(--|\/\*)/.test(text))
    .map(({ 0: text, index }) => ({
      text: /^["'$]|^e'/i.test(text) ? text : text.toLowerCase(),
      start: index,
      end: index + text.length,
    }))

/** Runs a statement; what PostgreSQL cannot read in it becomes a warning, with its place in the source as detail. */
const attempt = (at: number, sql: string) => `
  begin ${sql};
  exception when syntax_error_or_access_rule_violation or feature_not_supported then
    raise warning using message = sqlerrm, detail = '${at}';
  when others then null;
  end;`

/** Tells the names of a query's columns, as a warning that is marked so. */
export const tellColumns = (at: number, query: string): string => `
  declare columns_ record;
  begin
    for columns_ in select found_.* from (select) one_ left join lateral (${query}) found_ on true limit 1 loop exit; end loop;
    raise warning using message = (select string_agg(column_, ',') from json_object_keys(to_json(columns_)) column_),
      detail = '${at}', hint = 'columns';
  exception when others then null;
  end;`

/**
 * The body of a procedure, written so that one call comes by each of its statements once: whatever a condition says and
 * however few rows a query finds. Texts that it would execute are put together only. `returns` is the type of its one value.
 */
export function everyStatement(source: string, { returns = '', variables = '' }): string {
  const tokens = tokensOf(source)
  let place = 0
  const isAt = (...words: string[]) => words.includes(tokens[place]?.text ?? ';')
  const isPast = (...words: string[]) => {
    const found = isAt(...words)
    if (found) place++
    return found
  }
  const here = () => tokens[place]?.start ?? source.length

  /** Goes on to the first of the words that belongs to the statement itself, and gives the text before it. */
  function until(...words: string[]): string {
    const from = place
    for (let depth = 0; place < tokens.length; place++) {
      const { text } = tokens[place]!
      if (depth === 0 && words.includes(text)) break
      if (['(', '[', 'case'].includes(text)) depth++
      if ([')', ']', 'end'].includes(text)) depth--
    }
    return from < place ? source.slice(tokens[from]!.start, tokens[place - 1]!.end) : ''
  }
  /** The same, and goes past the word. */
  function before(...words: string[]): string {
    const text = until(...words)
    place++
    return text
  }

  /** Past "end if;" and its like. */
  const close = () => {
    while (!isPast(';')) place++
  }

  function statements(...ends: string[]): string {
    let text = ''
    while (place < tokens.length && !isAt(...ends)) text += statement()
    return text
  }
  const judge = (at: number, condition: string) => attempt(at, `if ${condition} then end if`)
  const evaluate = (at: number, value: string) => (value ? attempt(at, `perform ${value}`) : '')

  function block(): string {
    let declared = ''
    let values = ''
    if (isPast('declare'))
      while (!isAt('begin')) {
        const at = here()
        const name = tokens[place++]!.text
        isPast('constant')
        declared += `${name} ${until(':=', '=', 'default', ';').replace(/\s+not\s+null$/i, '')}; `
        if (isPast(';')) continue
        place++
        values += attempt(at, `${name} := ${before(';')}`)
      }
    place++
    const body = values + statements('end', 'exception')
    let handled = ''
    if (isPast('exception'))
      while (isPast('when')) {
        before('then')
        handled += statements('when', 'end')
      }
    close()
    // what handles an error may ask for it
    const handlers = handled && `begin raise exception 'caught'; exception when others then ${handled} end;`
    return `declare ${declared} begin ${body} ${handlers} end;`
  }

  function loop(at: number): string {
    const head = before('loop')
    const body = statements('end')
    close()
    const [, condition] = /^while\s([\s\S]*)$/i.exec(head) ?? []
    if (condition) return judge(at, condition) + body
    const [, executed] = /^for\s[\w\s,.]+\sin\s+execute\s([\s\S]*)$/i.exec(head) ?? []
    if (executed) return evaluate(at, executed.replace(/\susing\s[\s\S]*$/i, '')) + body
    // a record has its columns even when no row is found
    const passes = head && attempt(at, `${head} loop exit; end loop`)
    // the counter exists in its loop alone
    const [, counter] = tokensOf(head).some(({ text }) => text === '..') ? /^for\s+(\w+)/i.exec(head)! : []
    return passes + (counter ? `for ${counter} in 1..1 loop ${body} end loop;` : body)
  }

  function choice(): string {
    let text = ''
    do {
      text += judge(here(), before('then')) + statements('elsif', 'elseif', 'else', 'end')
    } while (isPast('elsif', 'elseif'))
    if (isPast('else')) text += statements('end')
    close()
    return text
  }

  function cases(): string {
    const chosen = until('when')
    let text = ''
    while (isPast('when')) {
      const at = here()
      const value = before('then')
      text += judge(at, chosen ? `(${chosen}) in (${value})` : value) + statements('when', 'else', 'end')
    }
    if (isPast('else')) text += statements('end')
    close()
    return text
  }

  function answer(at: number): string {
    if (isPast('next')) return attempt(at, `return next ${before(';')}`)
    const isQuery = isPast('query')
    const value = before(';')
    if (isQuery) return /^execute\s/i.test(value) ? '' : attempt(at, `return query ${value}`) + tellColumns(at, value)
    return returns && value ? attempt(at, `returned_ := ${value}`) : evaluate(at, value)
  }

  function execution(at: number): string {
    let text = evaluate(at, until('into', 'using', ';'))
    until('using', ';')
    if (isPast('using')) text += evaluate(at, until('into', ';'))
    before(';')
    return text
  }

  function statement(): string {
    const at = here()
    if (isAt('declare', 'begin')) return block()
    if (isAt('loop', 'while', 'for', 'foreach')) return loop(at)
    if (isPast('if')) return choice()
    if (isPast('case')) return cases()
    if (isPast('return')) return answer(at)
    if (isPast('execute')) return execution(at)
    if (isPast('<<')) return before('>>') && ''
    if (isPast('exit', 'continue')) {
      until('when', ';')
      const condition = isPast('when') && until(';')
      place++
      return condition ? judge(at, condition) : ''
    }
    if (isPast('raise')) {
      isPast('debug', 'log', 'info', 'notice', 'warning', 'exception')
      const said = before(';')
      return said && attempt(at, `raise debug ${said}`)
    }
    // where no row is found, the record would stay without columns
    return attempt(at, before(';').replace(/\binto\s+strict\b/i, 'into'))
  }

  const options = /^(?:\s*#\w+ \w+)*/.exec(source)![0]
  while (isPast('#')) place += 2
  return `${options}\ndeclare ${returns && `returned_ ${returns};`} ${variables} begin ${block()} ${returns && 'return returned_;'} end`
}
