import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData } from '@/core/queries'

const SIGNED_SECONDS = 3600

/** The address of a photo of which the order keeps `bucket/path`. */
export const useVoidPhoto = (reference: string) =>
  useQuery({
    queryKey: ['void-photo', reference],
    queryFn: async () => {
      const slash = reference.indexOf('/')
      const files = backendClient.files(reference.slice(0, slash))
      return fetchData(files.signedUrl(reference.slice(slash + 1), SIGNED_SECONDS))
    },
    staleTime: (SIGNED_SECONDS * 1000) / 2,
  })
