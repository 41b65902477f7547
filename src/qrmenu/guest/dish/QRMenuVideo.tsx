/*
 * Plays a dish's film as parseVideoUrl reads the link: YouTube and Vimeo in an iframe, a direct
 * file in a video element, and nothing for a missing or unknown link.
 */
import { fileAddress } from '@/core/client/fileAddress'
import { parseVideoUrl } from './parseVideoUrl'

/**
 * Applies to the iframe branch; the video element takes no such list.
 */
const granted = 'accelerometer; autoplay; clipboard-write; encrypted-media; gyroscope; picture-in-picture'

export function QRMenuVideo({ link, name }: { link: string | null; name: string }) {
  const video = parseVideoUrl(link)
  if (!video) return null
  return video.kind === 'frame' ? (
    <iframe
      className="g-video"
      src={video.address}
      title={`Film: ${name}`}
      allow={granted}
      allowFullScreen
      loading="lazy"
    />
  ) : (
    // oxlint-disable-next-line jsx-a11y/media-has-caption -- restaurants add films without them
    <video className="g-video" src={fileAddress(video.address)} controls preload="none" aria-label={`Film: ${name}`} />
  )
}
