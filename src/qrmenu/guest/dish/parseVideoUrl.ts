export type Video = { kind: 'frame' | 'file'; address: string }

const YOUTUBE = /(?:youtube\.com\/(?:watch\?v=|embed\/|shorts\/)|youtu\.be\/)([\w-]{11})/
const VIMEO = /vimeo\.com\/(\d+)/
const FILE = /\.(mp4|webm|ogg)(\?|$)/i

/** How a link to a film can be played on the page; nothing when it cannot. */
export function parseVideoUrl(link: string | null | undefined): Video | null {
  if (!link || !/^https?:\/\//i.test(link)) return null
  try {
    new URL(link)
  } catch {
    return null
  }
  const [, clip] = YOUTUBE.exec(link) ?? []
  if (clip) return { kind: 'frame', address: `https://www.youtube.com/embed/${clip}` }
  const [, film] = VIMEO.exec(link) ?? []
  if (film) return { kind: 'frame', address: `https://player.vimeo.com/video/${film}` }
  return FILE.test(link) ? { kind: 'file', address: link } : null
}
