/*
 * Gives a training's lesson editor two upload functions that share one storage path. Both go
 * through store, which invents a name, uploads to the bucket and then signs the path so that the
 * result can be shown. Only images are compressed first; other files go one level deeper, under
 * "files". Without a folder, both answer with an empty string.
 */
import { useMemo } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { compressImage } from '@/core/files'
import { useOrganization } from '@/core/organisation'
import { failureText } from '@/core/queries'
import { translate } from '@/core/texts'
import { notify } from '@/core/ui'
import { BUCKET } from './references'
import { signPaths } from './signing'

/**
 * 365 × 86,400 seconds. Caching this long suits names that are made anew for each upload.
 */
const YEAR_SECONDS = 31_536_000

/**
 * The time and eight random characters keep equal names apart; of "plan.pdf" only "pdf" is kept.
 */
const nameOf = (file: File) =>
  `${Date.now()}-${crypto.randomUUID().slice(0, 8)}.${file.name.slice(file.name.lastIndexOf('.') + 1)}`

/** Stores a file and gives an address to show it by. */
async function store(folder: string, file: File): Promise<string> {
  const path = `${folder}/${nameOf(file)}`
  const { error } = await backendClient.files(BUCKET).upload(path, file, { cacheSeconds: YEAR_SECONDS })
  if (error) {
    console.error('Upload error:', error)
    notify.error(`${translate('trainings.error')}: ${failureText(error)}`)
    throw error
  }
  // The file is already stored here, so a failed signing yields the bare path instead of an error.
  const addresses = await signPaths([path]).catch(() => undefined)
  return addresses?.get(path) ?? path
}

/** Pictures and files for the lessons of one training; while it is unknown where they belong, nothing is stored. */
export function useLessonUploads(trainingId: string | undefined) {
  const organizationId = useOrganization().currentOrganization?.id
  return useMemo(() => {
    const folder = organizationId && trainingId ? `${organizationId}/${trainingId}` : null
    return {
      uploadLessonImage: async (file: File) => (folder ? store(folder, await compressImage(file)) : ''),
      uploadLessonFile: async (file: File) => (folder ? store(`${folder}/files`, file) : ''),
    }
  }, [organizationId, trainingId])
}
