/*
 * Turns the plain text of a letter into an HTML e-mail. Blank lines split it into paragraphs; one
 * that holds a rule of dashes becomes a table of names and values, the others stay running text.
 * Both end as table rows made by part, which expects finished HTML, so text is escaped before it
 * gets there.
 */
import { escapeHtml } from '#backend/mail/letter'

/**
 * Single quotes inside, because the string lands in style attributes closed by double quotes.
 */
const FONT = "font-family:'Segoe UI',Roboto,Arial,sans-serif"
const ROW = 'border-top:1px solid #dedad0'
const INK_ROW = 'border-top:2px solid #23201b'
const RULE = /^-{10,}$/

const part = (content: string, style = 'padding:16px 24px 0;font-size:16px;line-height:24px') =>
  `<tr><td style="${style};${FONT};color:#23201b">${content}</td></tr>`

/** What stands between two rules: names on the left, values on the right, the amount as the largest. */
function summary(title: string, lines: string[]): string {
  const rows = lines.map((line) => {
    // "Termin: 14 dni" gives the name "Termin:" and the value "14 dni". Only the first colon
    // splits, with at most 40 characters before it; a line that does not fit goes whole to the
    // right, beside an empty name.
    const [, name, value] = /^([^:]{1,40}:)\s*(.*)$/.exec(line) ?? [null, '', line]
    const isAmount = name!.startsWith('Kwota')
    const left = isAmount
      ? `padding:10px 12px 8px 0;${INK_ROW};font-weight:600`
      : `padding:7px 12px 7px 0;${ROW};color:#5e594f`
    const right = isAmount
      ? `padding:10px 0 8px;${INK_ROW};font-size:22px;line-height:28px;font-weight:700`
      : `padding:7px 0;${ROW}`
    return `<tr><td valign="top" style="${left};white-space:nowrap">${escapeHtml(name!)}</td><td align="right" style="${right}">${escapeHtml(value!)}</td></tr>`
  })
  const table = `<table width="100%" cellpadding="0" cellspacing="0" border="0" style="${FONT};font-size:15px;line-height:22px;color:#23201b">`
  return part(
    `${table}<caption style="padding:0 0 6px;text-align:left;font-weight:700">${escapeHtml(title)}</caption>${rows.join('')}</table>`,
    'padding:16px 24px 0',
  )
}

/** A letter in the seller's name. All that it says is text, whoever wrote it. */
export function letterHtml(text: string, seller: { name: string; place: string; nip: string | null }): string {
  // Line ends are made alike first: a carriage return left behind would hide blank lines from the
  // split and keep RULE from matching.
  const parts = text
    .replace(/\r\n?/g, '\n')
    .trim()
    .split(/\n{2,}/)
    .map((paragraph) => {
      const lines = paragraph.split('\n')
      // The first line is the title unless it is a rule itself, in which case the title is empty.
      // The first line is then cut off either way and the remaining rules are dropped, so only the
      // lines with values become rows.
      return lines.some((line) => RULE.test(line))
        ? summary(
            RULE.test(lines[0]!) ? '' : lines[0]!,
            lines.slice(1).filter((line) => !RULE.test(line)),
          )
        : part(escapeHtml(paragraph))
    })
  const foot = [seller.place, seller.nip && `NIP: ${seller.nip}`].filter(Boolean).join('\n')
  return `<!doctype html>
<html lang="pl">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width"></head>
<body style="margin:0">
<table role="presentation" width="100%" cellpadding="0" cellspacing="0" border="0" bgcolor="#f1efea" style="background:#f1efea">
<tr><td align="center" style="padding:24px 12px">
<!--[if mso]><table role="presentation" width="520" cellpadding="0" cellspacing="0"><tr><td><![endif]-->
<table role="presentation" width="100%" cellpadding="0" cellspacing="0" border="0" bgcolor="#ffffff" style="max-width:520px;background:#ffffff;border-radius:10px">
${part(escapeHtml(seller.name), 'padding:24px 24px 0;font-size:18px;line-height:24px;font-weight:700')}
${parts.join('\n')}
<tr><td style="padding:0 0 28px;font-size:0;line-height:0">&nbsp;</td></tr>
</table>
<!--[if mso]></td></tr></table><![endif]-->
<p style="margin:16px 0 0;${FONT};font-size:14px;line-height:20px;color:#5e594f">${escapeHtml(foot)}</p>
</td></tr>
</table>
</body>
</html>
`
}
