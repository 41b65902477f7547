import { saveFile } from '@/core/files/saveFile'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { fetchFailedRows, type Import } from './useImports'

/** In quotes, and never a formula, whatever a spreadsheet makes of the text. */
const cell = (text: string | number | undefined) =>
  `"${String(text ?? '')
    .replace(/^[=+\-@\t\r]/, "'$&")
    .replaceAll('"', '""')}"`

/** Hands over the rows that failed, to be put right and imported again. */
export async function saveFailedRows({ id, file_name }: Import): Promise<void> {
  try {
    const failed = await fetchFailedRows(id)
    if (failed.length === 0) return void notify.info(translate('importHistory.noFailures'))
    const lines = [['row', 'email', 'message'], ...failed.map(({ row, email, message }) => [row, email, message])].map(
      (line) => line.map(cell).join(';'),
    )
    // the mark tells spreadsheets that the letters are Polish
    const contents = new Blob([`\ufeff${lines.join('\r\n')}\r\n`], { type: 'text/csv' })
    saveFile(contents, file_name.replace(/(\.csv)?$/i, '-errors.csv'))
    notify.info(translate('importHistory.prepared', { number: failed.length }))
  } catch (error) {
    console.error('Error fetching import history:', error)
    notify.error(translate('importHistory.failed'))
  }
}
