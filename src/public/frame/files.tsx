import { useBuilding } from './building'
import { setting } from './settings'

/** A style sheet of some pages, such as `home/home.css`, beside the one that all pages share. */
export function PageStyles({ file }: { file: string }) {
  useBuilding().styles.add(file)
  return null
}

/** A script that this part of the page needs in the browser, such as `prices/bill.script.ts`. */
export function PageScript({ file }: { file: string }) {
  useBuilding().scripts.add(file)
  return null
}

interface PictureProps {
  /** a file in `src/public/pictures` */
  name: string
  /** what it shows, for those who do not see it */
  alt: string
  className?: string
  /** in sight when the page opens */
  isFirst?: boolean
}

/**
 * A picture with its size, so that nothing moves when it comes. One that was never taken is left out. Phones get
 * `till-phone.webp` in the place of `till.webp`, where there is one.
 */
export function Picture({ name, alt, className, isFirst = false }: PictureProps) {
  const { files } = useBuilding()
  const picture = files.picture(name)
  if (!picture) return null
  const { src, width, height } = picture
  const small = /-phone\./.test(name) ? null : files.picture(name.replace(/\.webp$/, '-phone$&'))
  const image = (
    <img
      src={setting('PICTURES_URL') + src}
      alt={alt}
      className={className}
      width={width}
      height={height}
      {...(isFirst ? { fetchPriority: 'high' } : { loading: 'lazy', decoding: 'async' })}
    />
  )
  if (!small) return image
  return (
    <picture>
      <source
        media="(max-width: 47.99rem)"
        srcSet={setting('PICTURES_URL') + small.src}
        width={small.width}
        height={small.height}
      />
      {image}
    </picture>
  )
}
