import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fileAddress } from '@/core/client/fileAddress'
import { fetchData } from '@/core/queries'
import { askingAgain, askSoon } from '../branchChannel/askingAgain'
import { renewAddress } from '../customerDisplay/displayFiles'

const DAY_MS = 24 * 3600_000

export interface ShownFile {
  id: string
  type: 'image' | 'video'
  url: string
  /** seconds that this one stays, where it has a time of its own */
  seconds: number | null
}

/** Where a browser can show it from; a mere path in the store is no address. */
function webAddress(stored: string | null | undefined): string | null {
  const address = stored && fileAddress(stored)
  if (!address || !/^(https?:\/)?\//.test(address)) return null
  return URL.canParse(address, window.location.origin) ? address : null
}

/** How the screen of this link is dressed. It asks again and again, and so notices a network that is gone or back. */
export function useSecondScreen(branchId: string, secret: string) {
  const { data, error } = useQuery({
    queryKey: ['customer-display-config', branchId, secret],
    queryFn: () =>
      fetchData(
        askSoon((signal) =>
          backendClient.call('get_customer_display', { p_branch_id: branchId, p_secret: secret }).signal(signal),
        ),
      ),
    ...askingAgain,
  })
  const setUp = data ?? null
  const stored = setUp && [setUp.logo_url, ...setUp.media.map(({ id }) => id)]
  const { data: files, isLoading: isReadingFiles } = useQuery({
    queryKey: ['customer-display-media', branchId, stored],
    queryFn: async () => {
      const { logo_url, logo_signed_url, logo_signed_url_expires_at, media } = setUp!
      const [logo, ...slides] = await Promise.all([
        renewAddress(logo_url, logo_signed_url_expires_at).then(
          (renewed) => renewed?.url ?? (logo_signed_url || logo_url),
        ),
        ...media.map(async (file) => {
          const renewed = await renewAddress(file.media_url, file.signed_url_expires_at)
          const url = webAddress(renewed?.url ?? (file.signed_url || file.media_url))
          return url && { id: file.id, type: file.media_type, url, seconds: file.duration_override_seconds || null }
        }),
      ])
      return { logo: webAddress(logo), slides: slides.filter((slide) => slide !== null && slide !== '') }
    },
    enabled: setUp !== null,
    staleTime: DAY_MS,
    refetchInterval: DAY_MS,
  })
  return {
    setUp,
    logo: files?.logo ?? null,
    slides: (files?.slides ?? []) as ShownFile[],
    isReadingFiles,
    /** a branch begins without a second screen; what a backend that cannot be reached would say is not known */
    isOff: data !== undefined && !data?.is_enabled,
    isRefused: (error as { code?: string } | null)?.code === '42501',
  }
}
