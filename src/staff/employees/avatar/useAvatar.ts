import { useQueryClient } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { storeOnce } from '@/core/files'
import { fetchData } from '@/core/queries'
import type { EmployeeHere } from '../documents/kinds'
import { avatarFile, avatarPath, AVATARS_BUCKET } from './avatarFile'

const record = (userId: string, avatar_url: string | null) =>
  fetchData(backendClient.from('profiles').update({ avatar_url }).eq('id', userId))

/** What stays behind is only room on a disk: the picture has changed all the same. */
async function clearAway(stored: string | null, userId: string): Promise<void> {
  const file = avatarFile(stored, userId)
  if (!file) return
  const { error } = await backendClient.files(file.bucket).remove([file.path])
  if (error) console.error('Failed to delete old avatar:', error)
}

/** Puts another picture in the place of the stored one, or none; each throws what the backend refuses. */
export function useAvatar({ userId, organizationId }: EmployeeHere, stored: string | null) {
  const client = useQueryClient()
  const renew = () =>
    Promise.all([
      client.invalidateQueries({ queryKey: ['employee', userId] }),
      client.invalidateQueries({ queryKey: ['employees-paginated'] }),
    ])
  return {
    upload: async (chosen: File) => {
      await storeOnce(
        AVATARS_BUCKET,
        chosen,
        (_, mark) => avatarPath(organizationId, userId, chosen.name, mark),
        async ({ file_path }) => {
          const picture = `${AVATARS_BUCKET}/${file_path}`
          await record(userId, picture)
          // tried again, it may be the stored one already
          if (picture !== stored) await clearAway(stored, userId)
        },
        { cacheSeconds: 0, isChosenAnew: true },
      )
      await renew()
    },
    remove: async () => {
      await record(userId, null)
      await clearAway(stored, userId)
      await renew()
    },
  }
}
