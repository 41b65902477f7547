export type Language = 'pl' | 'en' | 'uk'

export const languageOf = (code: unknown): Language => (code === 'en' || code === 'uk' ? code : 'pl')

/** What an e-mail to a person says, in the order in which it is read. */
export interface Letter {
  language: Language
  subject: string
  greeting?: string
  paragraphs: string[]
  /** the one thing to do */
  button?: { text: string; address: string }
  /** a code to type in, shown large */
  code?: string
  /** small print below */
  note?: string
}

export const escapeHtml = (text: string) =>
  text.replace(/[&<>"']/g, (sign) => `&#${sign.charCodeAt(0)};`).replace(/\r?\n/g, '<br>')

/** The letter as plain text and as HTML; every piece of it is text, whatever signs it holds. */
export function writeLetter(letter: Letter): { subject: string; text: string; html: string } {
  const { language, subject, greeting, paragraphs, button, code, note } = letter
  const text = [greeting, ...paragraphs, code, button && `${button.text}:\n${button.address}`, note, 'Kelmora'].filter(
    (piece) => piece !== undefined,
  )

  const paragraph = (content: string, style = '') => `<p style="margin:0 0 16px;${style}">${escapeHtml(content)}</p>`
  const html = [
    ...[greeting, ...paragraphs].filter((piece) => piece !== undefined).map((piece) => paragraph(piece)),
    code && paragraph(code, 'font-size:32px;line-height:40px;font-weight:700;letter-spacing:6px'),
    button &&
      `<p style="margin:8px 0 24px"><a href="${escapeHtml(button.address)}" style="display:inline-block;padding:12px 20px;border-radius:6px;background:#2b5934;color:#ffffff;font-weight:600;text-decoration:none">${escapeHtml(button.text)}</a></p>`,
    note && paragraph(note, 'font-size:14px;line-height:20px;color:#5e594f'),
  ].filter(Boolean)
  return {
    subject,
    text: `${text.join('\n\n')}\n`,
    html: `<!doctype html>
<html lang="${language}">
<head><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${escapeHtml(subject)}</title></head>
<body style="margin:0;padding:24px 12px;background:#f1efea;color:#23201b;font:16px/24px Roboto,system-ui,sans-serif">
<div style="max-width:520px;margin:0 auto;padding:28px 28px 12px;border-radius:10px;background:#ffffff">
${html.join('\n')}
</div>
<p style="max-width:520px;margin:16px auto 0;font-size:14px;color:#5e594f;text-align:center">Kelmora</p>
</body>
</html>
`,
  }
}
