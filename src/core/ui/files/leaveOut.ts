import type { SyntheticEvent } from 'react'

const PATIENCE_MS = 60_000

/**
 * A picture that cannot be had, such as without a network, leaves no broken frame, and stands in its place once it comes:
 * `<img onError={leaveOut} />`.
 */
export function leaveOut({ currentTarget: picture }: SyntheticEvent<HTMLImageElement>): void {
  picture.hidden = true
  // nobody sees it, so it would wait for ever to be scrolled to
  picture.loading = 'eager'
  picture.onload = () => (picture.hidden = false)
  setTimeout(() => {
    // the same address again is another try
    if (picture.isConnected && picture.hidden) picture.src = picture.getAttribute('src')!
  }, PATIENCE_MS)
}
