import { useCallback, type ComponentProps } from 'react'

/** A picture that is in this page's hands and needs no address elsewhere. */
export function FileImage({
  file,
  alt,
  ...rest
}: { file: Blob; alt: string } & Omit<ComponentProps<'img'>, 'src' | 'ref'>) {
  const show = useCallback(
    (image: HTMLImageElement) => {
      const url = URL.createObjectURL(file)
      image.src = url
      return () => URL.revokeObjectURL(url)
    },
    [file],
  )
  return <img {...rest} alt={alt} ref={show} />
}
