import type { ComponentProps } from 'react'

/** Keeps what lies in the middle in the middle while the picture grows or shrinks around it. */
function keepMiddle(picture: HTMLImageElement) {
  const area = picture.parentElement!
  let width = 0
  let height = 0
  const observer = new ResizeObserver(() => {
    const { offsetWidth, offsetHeight } = picture
    const follow = (scrolled: number, shown: number, grown: number) => (scrolled + shown / 2) * grown - shown / 2
    if (width && height)
      area.scrollTo(
        follow(area.scrollLeft, area.clientWidth, offsetWidth / width),
        follow(area.scrollTop, area.clientHeight, offsetHeight / height),
      )
    width = offsetWidth
    height = offsetHeight
  })
  observer.observe(picture)
  return () => observer.disconnect()
}

/** A picture that fills the area at a zoom of 1 and can be scrolled in it beyond. */
export const ZoomedPicture = ({ zoom, alt, ...rest }: ComponentProps<'img'> & { zoom: number }) => (
  <div className="flex size-full overflow-auto">
    <img
      {...rest}
      ref={keepMiddle}
      alt={alt}
      className="m-auto max-w-none shrink-0 object-contain transition-[width,height] duration-200"
      style={{ width: `${zoom * 100}%`, height: `${zoom * 100}%` }}
    />
  </div>
)
