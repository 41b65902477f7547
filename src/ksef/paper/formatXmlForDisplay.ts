/** One element a line, indented by its depth. */
export function formatXmlForDisplay(xml: string): string {
  let level = 0
  return xml
    .replace(/>\s*</g, '>\n<')
    .split('\n')
    .map((line) => {
      if (/^<\/\w/.test(line)) level--
      const written = '  '.repeat(Math.max(level, 0)) + line.trim()
      if (/^<\w([^>]*[^>/])?>$/.test(line)) level++
      return written
    })
    .join('\n')
    .trim()
}
