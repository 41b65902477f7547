import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { compressImage } from '@/core/files'
import { fetchData } from '@/core/queries'

export const TASK_PHOTOS = 'task-photos'

const YEAR_SECONDS = 31_536_000
const SIGNED_SECONDS = 3600

/** What a row keeps of a photo. */
export type StoredPhoto = { file_name: string; file_path: string; file_size: number; mime_type: string | null }

/** Stores a photo, made smaller, in a task's folder; `mark` tells those apart that are stored together. */
export async function storeTaskPhoto(folder: string, photo: File, mark = ''): Promise<StoredPhoto> {
  const file = await compressImage(photo)
  const ending = /\.([^.]+)$/.exec(file.name)?.[1] ?? 'jpg'
  const path = `${folder}/${Date.now()}${mark}.${ending}`
  await fetchData(backendClient.files(TASK_PHOTOS).upload(path, file, { cacheSeconds: YEAR_SECONDS }))
  return { file_name: photo.name, file_path: path, file_size: file.size, mime_type: file.type }
}

/** The addresses of stored photos by their paths; one that the user may not see has none. */
export function useTaskPhotoUrls(paths: readonly string[]): ReadonlyMap<string, string> {
  const { data } = useQuery({
    queryKey: ['task-photo-urls', paths],
    queryFn: async () => {
      const urls = await fetchData(backendClient.files(TASK_PHOTOS).signedUrls(paths, SIGNED_SECONDS))
      return new Map(paths.flatMap((path, place) => (urls[place] ? [[path, urls[place]] as const] : [])))
    },
    enabled: paths.length > 0,
    staleTime: (SIGNED_SECONDS * 1000) / 2,
  })
  return data ?? new Map<string, string>()
}
