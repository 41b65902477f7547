/**
 * Writes a byte count in steps of 1024, to two decimals at most: 1536 has unit index 1 and gives
 * "1.5 KB".
 */
const UNITS = ['Bytes', 'KB', 'MB', 'GB']

export function formatFileSize(bytes: number): string {
  // The logarithm of zero is minus infinity and would give no usable unit.
  if (bytes === 0) return '0 Bytes'
  const unit = Math.floor(Math.log(bytes) / Math.log(1024))
  return `${Math.round((bytes / 1024 ** unit) * 100) / 100} ${UNITS[unit]}`
}
