/** The player of a film by its address; null for films that only open in a window of their own. */
export function playerOf(address: string): { src: string; allow: string } | null {
  const youtube = youtubeIdOf(address)
  if (youtube)
    return {
      src: `https://www.youtube.com/embed/${youtube}`,
      allow: 'accelerometer; autoplay; clipboard-write; encrypted-media; gyroscope; picture-in-picture',
    }
  // films that only their link opens have a key behind the number
  const [, vimeo, key] = /vimeo\.com\/(?:video\/)?(\d+)(?:(?:\/|\?(?:\S*&)?h=)([\da-f]+))?/.exec(address) ?? []
  if (!vimeo) return null
  return {
    src: `https://player.vimeo.com/video/${vimeo}${key ? `?h=${key}` : ''}`,
    allow: 'autoplay; fullscreen; picture-in-picture',
  }
}

export const youtubeIdOf = (address: string): string | undefined =>
  /(?:youtube(?:-nocookie)?\.com\/(?:watch\?(?:\S*&)?v=|embed\/|shorts\/|live\/)|youtu\.be\/)([\w-]+)/.exec(
    address,
  )?.[1]
