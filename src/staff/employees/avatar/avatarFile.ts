export const AVATARS_BUCKET = 'employee-avatars'
const DOCUMENTS_BUCKET = 'employee-documents'

/** The last part of a file's name, as the new file takes it over. */
const endingOf = (name: string) => /\.([^.]+)$/.exec(name)?.[1] ?? 'jpg'

export const avatarPath = (organizationId: string, employeeId: string, chosenName: string, mark: number) =>
  `${organizationId}/${employeeId}/avatar-${mark}.${endingOf(chosenName)}`

/**
 * The file behind a profile's picture, when it is one of this employee's own: whatever else a profile names, an address or
 * somebody else's file, is not removed with it.
 */
export function avatarFile(stored: string | null, employeeId: string): { bucket: string; path: string } | null {
  if (!stored) return null
  for (const bucket of [AVATARS_BUCKET, DOCUMENTS_BUCKET]) {
    const start = stored.startsWith('http') ? stored.indexOf(`/${bucket}/`) + 1 : 0
    if (!stored.startsWith(`${bucket}/`, start)) continue
    const path = stored.slice(start + bucket.length + 1).replace(/[?#].*$/, '')
    return path.split('/')[1] === employeeId ? { bucket, path } : null
  }
  return null
}
