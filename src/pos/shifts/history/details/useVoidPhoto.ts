import { useQuery } from '@tanstack/react-query'
import { getSignedAttachmentUrl } from '@/core/files'

const FRESH_MS = 30 * 60_000

/** The address of the photo; an order that is voided once more may have another one in the same place. */
export const useVoidPhoto = (reference: string, voidedAt: string | null) =>
  useQuery({
    queryKey: ['void-photo', reference, voidedAt],
    queryFn: () => getSignedAttachmentUrl(reference),
    staleTime: FRESH_MS,
  })
